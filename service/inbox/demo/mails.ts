import { reasons } from '@app/core/mail';
import type { Db } from '../../base/database';
import { challengeId } from '../../challenges/demo/compete';
import { challenges } from '../../challenges/demo/contests';
import { idOf, type Person } from '../../people/demo/cast';
import { performers } from '../../people/demo/performers';
import { switches } from '../../start';
import type { Mail } from '../mailbox';
import { greeting, inTheirLanguage } from './team';

type Posted = Mail & { acctid: number; days: number };

const greetings = Object.entries(performers).map(([name, { country }]): Posted => ({
  acctid: idOf(name), days: 3.4, rewardtype: reasons.team, itemcnt: 300, msg: inTheirLanguage(country, greeting),
}));

/** Who has come to the app because of whom. */
const invited: readonly (readonly [host: Person, guest: string, days: number])[] = [
  ['haneul', 'gunwoo', 4.6], ['doyun', 'byeolbam', 2.7], ['yuki', 'hotaru_22', 1.8], ['maya', 'mango.mike', 5.1], ['jiho', 'hyunjae', 3.1],
];
const invitations = invited.map(([host, guest, days]): Posted => ({
  acctid: idOf(host), days, rewardtype: reasons.referral, itemcnt: 100, senderid: idOf(guest),
}));

/** Who has checked in on so many days until yesterday, and has yet to collect the rewards. One has more than a list shows at once. */
export const checkedIn: Partial<Record<Person, number>> = { maya: 17, bruna: 5, jiho: 3, seoah: 2, camille: 1 };
const checkIns = Object.entries(checkedIn).flatMap(([name, count]) =>
  Array.from({ length: count }, (_, k): Posted => ({
    acctid: idOf(name), days: count - k, rewardtype: reasons.checkIn, itemcnt: switches.checkInReward,
  })),
);

/** The prizes of the last challenge. */
const prizes = (db: Db) => {
  const best = db.all<{ acctid: number }>`
    select entry.acctid from entry join liked on place = 'entry' and placeidx = entry.idx
    where clgidx = ${challengeId('firstline')} group by entry.idx order by count(*) desc limit 3`;
  return best.map(({ acctid }, k): Posted => ({
    acctid, days: 4, rewardtype: reasons.ranking, itemcnt: [3000, 2000, 1000][k], about: challenges.firstline.title,
  }));
};

/** What lies in mailboxes besides gifts. */
export const mails = (db: Db) => [...greetings, ...prizes(db), ...invitations, ...checkIns];
