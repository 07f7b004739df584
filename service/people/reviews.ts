import { notify, tellFans } from '../inbox/notify';
import type { Service, Topic } from '../topic';
import { approved, member, underReview } from './people';

/** What the office looks through before others see it. */
type Kind = 'audition' | 'profile';

/** Notifications: a new audition, an approved performer, and a message in the team's own words. */
const [opened, profileApproved, fromTheTeam] = [22, 30, 100];

/**
 * Hands an audition or a profile in for review. Nobody sits in an office on this machine, so it is approved after a
 * short while.
 */
export const handIn = (service: Service, kind: Kind, idx: number) => {
  const { db, say, reviewAfter } = service;
  setState(service, kind, idx, underReview);
  db.run`insert or ignore into review values (${kind}, ${idx})`;
  say(`Review: ${titleOf(service, kind, idx)} will be approved in ${reviewAfter / 1000} seconds`);
  approveLater(service, kind, idx);
};

const approveLater = (service: Service, kind: Kind, idx: number) =>
  setTimeout(() => {
    try {
      service.db.transaction(() => approve(service, kind, idx));
    } catch (error) {
      console.error('A review could not be written down, and is done again later:', error);
      approveLater(service, kind, idx);
    }
  }, service.reviewAfter).unref();

/** Approves what still waits: it may have been deleted, or approved by an earlier turn. */
const approve = (service: Service, kind: Kind, idx: number) => {
  const { db, say } = service;
  const waited = db.run`delete from review where kind = ${kind} and idx = ${idx}`.changes;
  if (!waited || !ownerOf(service, kind, idx)) return;
  setState(service, kind, idx, approved);
  say(`Review: ${titleOf(service, kind, idx)} is approved`);
  tell(service, kind, idx);
};

const setState = ({ db }: Service, kind: Kind, idx: number, state: number) =>
  kind === 'audition'
    ? db.run`update audition set authflg = ${state} where idx = ${idx}`
    : db.run`update account set authflg = ${state} where acctid = ${idx}`;

const auditionOf = ({ db }: Service, idx: number) =>
  db.get<{ acctid: number; title: string; photo: string; statecd: string }>`select acctid, title, photo, statecd from audition where idx = ${idx}`;

const ownerOf = (service: Service, kind: Kind, idx: number) =>
  member(service.db, kind === 'profile' ? idx : (auditionOf(service, idx)?.acctid ?? 0));

const titleOf = (service: Service, kind: Kind, idx: number) =>
  kind === 'audition' ? `the audition "${auditionOf(service, idx)?.title}"` : `the profile of ${member(service.db, idx)?.nicknm}`;

const tell = (service: Service, kind: Kind, idx: number) => {
  const { acctid, accttype, country } = ownerOf(service, kind, idx)!;
  const korean = country === 'KR';
  if (kind === 'audition') {
    const { title, photo, statecd } = auditionOf(service, idx)!;
    // Its agency has closed it meanwhile.
    if (statecd !== 'A') return;
    tellFans(service, acctid, { tagtype: opened, tagid: idx, tagname: title, tagimg: photo });
    const body = korean ? `[${title}] 오디션이 승인되어 공개됐어요.` : `Your audition "${title}" has been approved and is open.`;
    return notify(service, acctid, { tagtype: fromTheTeam, tagname: body }, { type: 'audition', id: idx, title: 'Zelvoria', body });
  }
  const body = korean ? '프로필이 승인됐어요.' : 'Your profile has been approved.';
  const notice = accttype === 'usr' ? { tagtype: profileApproved } : { tagtype: fromTheTeam, tagname: body };
  const type = accttype === 'usr' ? 'profileusr' : 'profilebiz';
  return notify(service, acctid, notice, { type, id: acctid, title: 'Zelvoria', body });
};

export const reviews: Topic = {
  tables: 'create table review (kind text not null, idx integer not null, primary key (kind, idx)) without rowid;',

  commands: (service) => {
    // These were waiting when the service ended.
    const waiting = service.db.all<{ kind: Kind; idx: number }>`select kind, idx from review`;
    for (const { kind, idx } of waiting) approveLater(service, kind, idx);
    return {};
  },
};
