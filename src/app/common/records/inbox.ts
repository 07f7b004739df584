import type { RecordOf } from '@app/core/api/layout';
import type { NoticeTabRow } from '@app/core/api/rows';
import type { PersonalNotice } from '@app/core/notice';
import { AppEnvironment } from '@env';
import { addresses, pictures } from './pictures';

const unread = 1;
/** Mail with a reward that still waits; mail of kind 6 is a reply. */
const rewards = [1, 2, 3, 4, 5];

/** A notification with its new-mark and the picture of what it is about. */
export const preparedNotice = (notice: RecordOf<typeof NoticeTabRow>): PersonalNotice => ({
  ...notice,
  newmark: Number(notice.readflg) === unread ? 1 : 0,
  ...picture(Number(notice.tagtype), notice.tagimg),
});

export const bringsReward = ({ rewardtype }: { rewardtype: number }) => rewards.includes(Number(rewardtype));

/** Kinds of notifications go by tens: 1x people, 2x auditions, 4x agencies, 5x people, 6x and 8x shop items. */
const picture = (kind: number, file: string) => {
  if (!file) return {};
  if (kind === 13) return pictures(file, 'post');
  if ([10, 11, 12, 50, 51, 52, 53, 110].includes(kind)) return pictures(file, 'profile_usr');
  if (kind >= 20 && kind <= 25) return pictures(file, 'audition');
  if (kind === 40 || kind === 45) return pictures(file, 'profile_biz');
  if ((kind >= 60 && kind <= 65) || (kind >= 80 && kind <= 89)) {
    const small = addresses(file, AppEnvironment.url_shop_main_s);
    return { image: small, imageX: small };
  }
  return {};
};
