import { type Message, photoMark, type Talk } from '@app/core/talk/talk';
import { random, seedOf } from '../../demo/random';
import { blocks } from '../../demo/written';
import { idOf } from '../../people/demo/cast';
import type { Service } from '../../topic';

/*
 * What people of the demo community have written to each other is written down like this:
 *
 *   @yeoul haneul              the two
 *   ~ 2d                       so long ago they wrote what follows: days (d), hours (h) or minutes (m)
 *   yeoul: A message,
 *   over as many lines as it takes.
 *   haneul: [notebook-tour]    a photo
 *   ---                        what follows hasn't been read yet
 */
const spans: Record<string, number> = { d: 86_400_000, h: 3_600_000, m: 60_000 };
/** The painter's pictures for talks. */
const photo = { width: 900, height: 1125 };

type Member = { acctid: number; uid: string; nicknm: string; image: string };

const memberOf = ({ db }: Service, name: string): Member => {
  const { avatar, accttype, ...member } = db.get<Omit<Member, 'image'> & { avatar: string; accttype: string }>`
    select acctid, masterid uid, nicknm, avatar, accttype from account where acctid = ${idOf(name)}`!;
  return { ...member, image: `/service/media/profile-${accttype === 'usr' ? 'usr' : 'biz'}/s/${avatar}` };
};

/** What the two have written, and until when it has been read. */
const writtenBy = (two: Record<string, Member>, lines: string[], now: Date, pause: ReturnType<typeof random>) => {
  const messages: Message[] = [];
  let time = 0;
  let read = Infinity;
  for (const line of lines) {
    const [, age, span] = /^~ ([\d.]+)([dhm])$/.exec(line) ?? [];
    const [, who = '', said] = /^(\w+): (.+)$/.exec(line) ?? [];
    if (age) time = Math.round(now.getTime() - Number(age) * spans[span]);
    else if (line === '---') read = time - 1;
    else if (who in two) {
      const { acctid, nicknm, image } = two[who];
      const [, picture] = /^\[(.+)\]$/.exec(said) ?? [];
      const shown = picture ? { msg: photoMark, photo: `/service/media/chats/s/${picture}.jpg`, ...photo } : { msg: said, photo: '' };
      messages.push({ acctid, nicknm, image, ...shown, timestamp: time });
      time += pause.whole(8_000, 90_000);
    } else messages.at(-1)!.msg += `\n${line}`;
  }
  return { messages, read };
};

const converse = (service: Service, [head, ...lines]: string[]) => {
  const two = Object.fromEntries(head.split(' ').map((name) => [name, memberOf(service, name)]));
  const both = Object.values(two);
  const { messages, read } = writtenBy(two, lines, service.now(), random(seedOf(head)));
  const last = messages.at(-1)!;
  const talk: Talk = {
    users: both.map(({ acctid }) => acctid),
    uids: both.map(({ uid }) => uid),
    nicknm_pair: Object.fromEntries(both.map(({ acctid, nicknm }) => [acctid, nicknm])),
    image_pair: Object.fromEntries(both.map(({ acctid, image }) => [acctid, image])),
    last_nicknm: last.nicknm,
    last_msg: last.msg,
    last_date: last.timestamp,
    ...Object.fromEntries(both.map(({ acctid, uid }) => [uid, acctid === last.acctid ? last.timestamp : Math.min(read, last.timestamp)])),
  };
  const path = `chats/${both.map(({ uid }) => uid).sort().join('-')}`;
  return [{ path, data: talk }, ...messages.map((message) => ({ path: `${path}/msgs/${message.timestamp}`, data: message }))];
};

/** Lets the agencies and hosts of the demo community talk to performers. */
export const startTalks = (service: Service) => {
  for (const talk of blocks('hosted/demo/talks.txt')) {
    for (const { path, data } of converse(service, talk)) service.documents.merge(path, data);
  }
};
