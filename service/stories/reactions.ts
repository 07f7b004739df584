import type { Db } from '../base/database';
import { sender } from '../people/people';
import { forget, like, say, unsay } from '../people/reactions';
import { seoul } from '../base/seoul';
import { storyFor } from './stories';
import { done, gone, refused, type Topic } from '../topic';

/** This person has voted already. */
const voted = 409;

const authorOf = (db: Db, idx: number) => db.get<{ acctid: number }>`select acctid from story where idx = ${idx}`?.acctid;
export const isAuthor = (db: Db, acctid: number, idx: number) => authorOf(db, idx) === sender(db, acctid).acctid;

/** What people do with stories. Only their authors delete them; only who may read one reacts to it. */
export const storyReactions: Topic = {
  tables: `
    create table vote (
      idx integer not null,
      acctid integer not null,
      vote integer not null check (vote between 1 and 5),
      primary key (idx, acctid)
    ) without rowid;
  `,

  commands: (service) => {
    const { db, now } = service;
    return {
      send_post_delete: ({ idx, acctid }) => {
        // The author's other phone was faster.
        if (!authorOf(db, idx)) return done;
        if (!isAuthor(db, acctid, idx)) return gone;
        db.transaction(() => {
          db.run`delete from story where idx = ${idx}`;
          db.run`delete from vote where idx = ${idx}`;
          forget(db, 'story', idx);
        });
        return done;
      },

      send_post_like: ({ idx, acctid, type }) => {
        const viewer = sender(db, acctid).acctid;
        if (!storyFor(db, viewer, idx)) return gone;
        like(service, 'story', idx, viewer, Number(type) === 1);
        return done;
      },

      /** Everybody has one vote, until the poll's last day is over. */
      send_post_vote: ({ idx, acctid, vote }) => {
        const viewer = sender(db, acctid).acctid;
        const { votestr, enddate } = storyFor(db, viewer, idx) ?? { votestr: '', enddate: '' };
        const option = votestr.split(',')[Number(vote) - 1];
        if (!option || enddate < seoul(now()).slice(0, 10)) return gone;
        return db.run`insert or ignore into vote values (${idx}, ${viewer}, ${vote})`.changes ? done : refused(voted);
      },

      /** Businesses and hosts read along. */
      send_comment_create: (said) => {
        const { acctid, accttype } = sender(db, said['acctid']);
        return accttype === 'usr' && storyFor(db, acctid, said['idx']) ? say(service, 'story', said) : gone;
      },

      send_comment_delete: ({ idx, acctid }) => unsay(db, 'story', idx, acctid, (story) => authorOf(db, story)),
    };
  },
};
