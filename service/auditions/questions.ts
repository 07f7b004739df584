import { AuditionQnaRow } from '@app/core/api/rows';
import { notify } from '../inbox/notify';
import { sender } from '../people/people';
import { comments, type Said, say, unsay } from '../people/reactions';
import { done, gone, rows, type Topic } from '../topic';
import { auditionOf } from './auditions';

/** Notifications: a new question, and an answer to one. */
const [asked, answered] = [20, 21];

type Entry = { idx: number; acctid: number; comment: string; hideflg: number; toidx: number; toacctid: number };

/** Questions may be public; answers are for who asked. The agency and the author read everything of theirs. */
const mayRead = ({ acctid, hideflg, toidx, toacctid }: Entry, viewer: number, owner: number) =>
  viewer === acctid || viewer === owner || (toidx ? viewer === toacctid : hideflg === 1);

/** Questions about auditions, and what the agency answers. */
export const questions: Topic = {
  tables: '',

  commands: (service) => {
    const { db } = service;
    return {
      /** Everyone learns that something was asked; private texts go to those who may read them, and to nobody else. */
      send_qna_list: ({ idx, acctid }) => {
        const owner = auditionOf(db, idx)?.acctid ?? 0;
        const entries = comments(db, 'audition', idx, acctid) as unknown as Entry[];
        return rows(
          AuditionQnaRow,
          entries.map((one) => (mayRead(one, Number(acctid), owner) ? one : { ...one, comment: '' })),
        );
      },

      send_qna_create: (said) => {
        const writer = sender(db, said['acctid']);
        const { acctid, accttype, nicknm } = writer;
        const audition = auditionOf(db, said['idx']);
        const toidx = Number(said['toidx']) || 0;
        if (!audition || (toidx ? audition.acctid !== acctid : accttype !== 'usr')) return gone;
        const question = db.get<Entry>`select acctid from comment where idx = ${toidx} and place = 'audition'`;
        const toacctid = toidx ? (question?.acctid ?? 0) : audition.acctid;
        const answer = say(service, { place: 'audition', idx: audition.idx }, writer, { ...(said as Said), toidx, toacctid });
        if (answer.result !== done.result) return answer;
        const { idx, title, photo } = audition;
        notify(
          service,
          toacctid,
          { tagtype: toidx ? answered : asked, tagid: idx, tagname: title, tagimg: photo },
          { type: 'audition', id: idx, title, body: nicknm },
        );
        return answer;
      },

      /** A question goes with its answers. */
      send_qna_delete: ({ idx, acctid }) => {
        const answer = unsay(db, 'audition', idx, acctid, (audition) => auditionOf(db, audition)?.acctid);
        if (answer === done) db.run`delete from comment where place = 'audition' and toidx = ${idx}`;
        return answer;
      },
    };
  },
};
