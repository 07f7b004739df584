import { seoul } from '../base/seoul';
import type { PushMessage } from '../hosted/push';
import { type Account, member } from '../people/people';
import type { Service } from '../topic';

type Notice = {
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

/** Tells everybody who keeps an eye on an account what is new there. */
export const tellFans = ({ db, now }: Pick<Service, 'db' | 'now'>, acctid: number, notice: Notice) => {
  const fans = db.all<{ acctid: number }>`select acctid from follow where targetid = ${acctid}`;
  db.insertAll('notification', fans.map((fan) => ({ ...notice, ...fan, date: seoul(now()) })));
};

/** What people can like and talk about. */
export type Place = 'story' | 'entry' | 'article' | 'audition' | 'shop' | 'cashshop';

/** One of them, and who hears of it. */
export type Thing = { place: Place; idx: number; author?: number };

type Deed = 'liked' | 'commented' | 'replied';

const kinds: Partial<Record<Place, { type: PushMessage['type'] } & Partial<Record<Deed, number>>>> = {
  story: { type: 'post', liked: 10, commented: 11, replied: 12 },
  entry: { type: 'clgpost', liked: 50, commented: 51, replied: 52 },
  article: { type: 'magazine', replied: 110 },
};

/** Tells someone what another did with a thing, unless they want to hear nothing of them. */
const tell = (service: Service, { place, idx }: Thing, to: number | undefined, who: Account, deed: Deed, text = '') => {
  const { acctid, nicknm: tagname, avatar: tagimg } = who;
  const kind = kinds[place];
  const tagtype = kind?.[deed];
  if (!tagtype || !to || to === acctid) return;
  if (service.db.get`select 1 from block where acctid = ${to} and targetid = ${acctid}`) return;
  const message = text ? { type: kind.type, id: idx, title: tagname, body: text } : undefined;
  notify(service, to, { tagtype, tagid: idx, tagname, tagimg }, message);
};

export const tellLike = (service: Service, thing: Thing, who: Account) => tell(service, thing, thing.author, who, 'liked');

/** The author hears of every comment, and whoever is answered in a thread of the answer. */
export const tellComment = (service: Service, thing: Thing, who: Account, text: string, toidx: number, toacctid: number) => {
  tell(service, thing, thing.author, who, 'commented', text);
  const answered = service.db.get<{ acctid: number }>`
    select acctid from comment where ${toidx} in (idx, toidx) and ${toidx} > 0 and acctid = ${toacctid}`;
  if (answered && answered.acctid !== thing.author) tell(service, thing, answered.acctid, who, 'replied', text);
};
