import { seoul } from '../base/seoul';
import type { PushMessage } from '../hosted/push';
import { type Account, member } from '../people/people';
import type { Service } from '../topic';

export type Notice = {
  /** What happened, as the notifications page tells it. */
  tagtype: number;
  tagid?: number;
  tagname?: string;
  tagimg?: string;
  tagext?: string;
};

/** Tells someone what happened: in their notifications, and on their phone when there is a message for it. */
export const notify = ({ db, now, push }: Service, acctid: number, notice: Notice, message?: PushMessage) => {
  db.insert('notification', { acctid, ...notice, date: seoul(now()) });
  if (message) push(member(db, acctid)?.['pushkey'] as string | undefined, message);
};

const kinds = {
  story: { type: 'post', liked: 10, commented: 11, replied: 12 },
  entry: { type: 'clgpost', liked: 50, commented: 51, replied: 52 },
} as const;

type Thing = { place: keyof typeof kinds; idx: number; author: number };

/** Tells others what somebody did with a story or an entry, unless they want to hear nothing of them. */
const tell = (service: Service, { place, idx }: Thing, to: number, who: Account, deed: 'liked' | 'commented' | 'replied', text = '') => {
  const { type, [deed]: tagtype } = kinds[place];
  const { acctid, nicknm: tagname, avatar: tagimg } = who;
  if (to === acctid || service.db.get`select 1 from block where acctid = ${to} and targetid = ${acctid}`) return;
  const message = text ? { type, id: idx, title: tagname, body: text } : undefined;
  notify(service, to, { tagtype, tagid: idx, tagname, tagimg }, message);
};

export const tellLike = (service: Service, thing: Thing, who: Account) => tell(service, thing, thing.author, who, 'liked');

type Said = { comment: string; toidx?: number; toacctid?: number };

/** The author hears of every comment, and whoever is answered in a thread of the answer. */
export const tellComment = (service: Service, thing: Thing, who: Account, { comment, toidx = 0, toacctid = 0 }: Said) => {
  tell(service, thing, thing.author, who, 'commented', comment);
  const answered = service.db.get<{ acctid: number }>`
    select acctid from comment where ${toidx} in (idx, toidx) and ${toidx} > 0 and acctid = ${toacctid}`;
  if (answered && answered.acctid !== thing.author) tell(service, thing, answered.acctid, who, 'replied', comment);
};
