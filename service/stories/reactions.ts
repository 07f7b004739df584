import type { Db } from '../base/database';
import { sender } from '../people/people';
import { forget, like, type Said, say, unsay } from '../people/reactions';
import { seoul } from '../base/seoul';
import { storyFor } from './stories';
import { done, gone, refuse, type Topic } from '../topic';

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
        db.run`delete from story where idx = ${idx}`;
        db.run`delete from vote where idx = ${idx}`;
        forget(db, 'story', idx);
        return done;
      },

      send_post_like: ({ idx, acctid, type }) => {
        const viewer = sender(db, acctid);
        const story = storyFor(db, viewer.acctid, idx);
        if (!story) return gone;
        like(service, { place: 'story', idx, author: story.acctid }, viewer, Number(type) === 1);
        return done;
      },

      /** Everybody has one vote, until the poll's last day is over. */
      send_post_vote: ({ idx, acctid, vote }) => {
        const viewer = sender(db, acctid).acctid;
        const { votestr, enddate } = storyFor(db, viewer, idx) ?? { votestr: '', enddate: '' };
        const option = votestr.split(',')[Number(vote) - 1];
        if (!option || enddate < seoul(now()).slice(0, 10)) return gone;
        return db.run`insert or ignore into vote values (${idx}, ${viewer}, ${vote})`.changes ? done : refuse(voted);
      },

      /** Agencies and hosts read along. */
      send_comment_create: (said) => {
        const writer = sender(db, said['acctid']);
        const story = storyFor(db, writer.acctid, said['idx']);
        if (writer.accttype !== 'usr' || !story) return gone;
        return say(service, { place: 'story', idx: story.idx, author: story.acctid }, writer, said as Said);
      },

      send_comment_delete: ({ idx, acctid }) => unsay(db, 'story', idx, acctid, (story) => authorOf(db, story)),
    };
  },
};
