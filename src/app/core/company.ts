import type { Fields } from './api/fields';
import type { RecordOf } from './api/layout';
import type { BizNoticeRow } from './api/rows';
import type { TextKey } from './language/text-key';
import type { Pictures } from './pictures';

export type AgencyRow = Fields<
  'acctid' | 'bizacctid' | 'name' | 'photo' | 'genre' | 'year' | 'homepage' | 'address' | 'comment' | 'scrapflg'
>;
export type HostRow = Fields<'acctid' | 'targetid' | 'name' | 'photo' | 'genre' | 'address' | 'comment'>;

/** The numbers of a company's categories, and the keys of their names. */
type Shown = Pictures & { genres?: number[]; genrenms?: TextKey[] };

/** A business account as pages show it. `scrapflg` 2 says that this person keeps it in mind. */
export type Agency = AgencyRow & Shown;
export type Host = HostRow & Shown;

/** What an agency or a host tells its visitors. */
export type Notice = RecordOf<typeof BizNoticeRow> & Pictures;
