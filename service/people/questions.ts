import { notify } from '../inbox/notify';
import { done, gone, type Service } from '../topic';
import { sender } from './people';
import { comments, type Said, say, unsay } from './reactions';

/** Where people ask, and what the notifications page calls a new question and an answer to one. */
const places = {
  audition: { asked: 20, answered: 21 },
  shop: { asked: 64, answered: 65 },
  cashshop: { asked: 87, answered: 88 },
};

/** What people ask about, with the account that answers. */
type Subject = { idx: number; acctid: number; title: string; photo: string };
type Received = Record<string, unknown>;
type Entry = { idx: number; acctid: number; comment: string; hideflg: number; toidx: number; toacctid: number };

/** Questions may be public; answers are for who asked. Whoever is asked and the author read everything of theirs. */
const mayRead = ({ acctid, hideflg, toidx, toacctid }: Entry, viewer: number, owner?: number) =>
  viewer === acctid || viewer === owner || (toidx ? viewer === toacctid : hideflg === 1);

/**
 * The answers to the three commands with which people ask about something:
 * `const asking = questions(service, 'audition', (idx) => auditionOf(db, idx))`.
 */
export const questions = (service: Service, place: keyof typeof places, subjectOf: (idx: number, viewer: number) => Subject | undefined) => {
  const { db } = service;
  return {
    /** Everyone learns that something was asked, by whomever; private texts go to those who may read them, and to nobody else. */
    list: ({ idx, acctid }: Received) => {
      const [subject, viewer] = [Number(idx), Number(acctid)];
      const owner = subjectOf(subject, viewer)?.acctid;
      const entries = comments(db, place, subject) as unknown as Entry[];
      return entries.map((one) => (mayRead(one, viewer, owner) ? one : { ...one, comment: '' }));
    },

    /** Users ask, and whoever is asked answers. */
    create: (said: Received) => {
      const writer = sender(db, Number(said['acctid']));
      const { acctid, accttype, nicknm } = writer;
      const subject = subjectOf(Number(said['idx']), acctid);
      const toidx = Number(said['toidx']) || 0;
      if (!subject || (toidx ? subject.acctid !== acctid : accttype !== 'usr')) return gone;
      const question = db.get<Entry>`select acctid from comment where idx = ${toidx} and place = ${place}`;
      const toacctid = toidx ? (question?.acctid ?? 0) : subject.acctid;
      const answer = say(service, { place, idx: subject.idx }, writer, { ...(said as Said), toidx, toacctid });
      if (answer.result !== done.result) return answer;
      const { idx, title, photo } = subject;
      const tagtype = toidx ? places[place].answered : places[place].asked;
      notify(service, toacctid, { tagtype, tagid: idx, tagname: title, tagimg: photo }, { type: place, id: idx, title, body: nicknm });
      return answer;
    },

    /** A question goes with its answers. */
    remove: ({ idx, acctid }: Received) => {
      const question = Number(idx);
      const answer = unsay(db, place, question, Number(acctid), (subject) => subjectOf(subject, Number(acctid))?.acctid);
      if (answer === done) db.run`delete from comment where place = ${place} and toidx = ${question}`;
      return answer;
    },
  };
};
