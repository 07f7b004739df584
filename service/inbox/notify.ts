import { seoul } from '../base/seoul';
import type { PushMessage } from '../hosted/push';
import { member } from '../people/people';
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
