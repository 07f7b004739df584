import type { preparedCompany, preparedUser } from '@app/common/records/people';
import type { RecordOf } from '@app/core/api/layout';
import type { BizSearchRow, UserListRow } from '@app/core/api/rows';
import type { TextKey } from '@app/core/language/text-key';

/** A user or an agency in a list of the search. */
export type Person = {
  acctid: number;
  name: string;
  face?: string;
  /** What they do. */
  does?: TextKey;
  /** When they were last here, as it is shown. */
  seen?: string;
};

type User = ReturnType<typeof preparedUser<RecordOf<typeof UserListRow>>>;
type Agency = ReturnType<typeof preparedCompany<RecordOf<typeof BizSearchRow>>>;

export const user = ({ acctid, nicknm, image, genrenm }: User): Person => ({
  acctid, name: nicknm, face: image?.[0], does: genrenm,
});

export const agency = ({ acctid, name, image, genrenms }: Agency): Person => ({
  acctid, name, face: image?.[0], does: genrenms?.[0],
});
