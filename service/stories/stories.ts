import { type Db, type Sql, sql } from '../base/database';
import { tellStories } from './demo/tell';
import { notBlocked } from '../people/people';
import { comments, likers, reactions } from '../people/reactions';
import { among, mentions } from '../people/search';
import { seoul } from '../base/seoul';
import { done, gone, list, pageFrom, type Topic } from '../topic';

type Story = { idx: number; acctid: number; votestr: string; votenum: string; [column: string]: string | number };

/**
 * Stories as a viewer may see them, with the viewer's own likes and votes: no blocked authors, and what is meant for
 * fans only for fans.
 */
const stories = (db: Db, viewer: number, which: Sql): Story[] =>
  db.all<Story>`
    select s.*, nicknm, avatar, ${reactions('story', sql`s.idx`, viewer)},
      (select count(vote = 1 or null) || ',' || count(vote = 2 or null) || ',' || count(vote = 3 or null) || ','
        || count(vote = 4 or null) || ',' || count(vote = 5 or null) from vote where vote.idx = s.idx) as votenum,
      coalesce((select vote from vote where vote.idx = s.idx and vote.acctid = ${viewer}), 0) as voteflg
    from story s join member a on a.acctid = s.acctid
    where ${notBlocked(viewer)} and (hidden = 1 or s.acctid = ${viewer}
      or exists (select 1 from follow where follow.acctid = ${viewer} and targetid = s.acctid)) and ${which}`.map(
    withPoll,
  );

/** One story, if this viewer may see it. */
export const storyFor = (db: Db, viewer: number, idx: number): Story | undefined =>
  stories(db, viewer, sql`s.idx = ${idx}`)[0];

/** As many counts as the poll has options. */
const withPoll = (story: Story) => ({
  ...story,
  votenum: story.votestr && story.votenum.split(',').slice(0, story.votestr.split(',').length).join(','),
});

/** What people tell and show each other. */
export const storytelling: Topic = {
  tables: `
    create table story (
      idx integer primary key autoincrement,
      acctid integer not null,
      photo text not null default '',
      hashtag text not null default '',
      content text not null,
      createddate text not null,
      genre text not null default '',
      hidden integer not null default 1,
      posttype integer not null default 1,
      votestr text not null default '',
      enddate text not null default '',
      pinned integer not null default 0,
      fixed integer not null default 0
    );
    create index story_author on story (acctid, createddate);
    create index story_date on story (createddate);
  `,

  seed: ({ db, now }) => tellStories(db, now()),

  commands: ({ db, now }) => ({
    /** Whoever hasn't said where they are from is read in every country, at home too. */
    send_post_genre_list: ({ genre, acctid, page, country }) =>
      list(stories(
        db,
        acctid,
        sql`${Number(genre) < 0 ? sql`true` : among(genre, sql`s.genre`)}
          and ${country && country !== 'GLOBAL' ? sql`country in (${country}, 'na')` : sql`true`}
          order by createddate desc, s.idx desc ${pageFrom(page)}`,
      )),

    /** Much liked and talked about, and not long ago: a week halves what a reaction counts. */
    send_post_hot_list: ({ acctid, page }) =>
      list(stories(
        db,
        acctid,
        sql`fixed = 0 order by ("like" + 3 * reply + 1) / (1 + julianday(${seoul(now())}) - julianday(s.createddate)) desc,
          s.idx desc ${pageFrom(page)}`,
      )),

    send_post_feed_list: ({ acctid, page }) =>
      list(stories(
        db,
        acctid,
        sql`s.acctid in (select targetid from follow where acctid = ${acctid}) order by createddate desc, s.idx desc ${pageFrom(page)}`,
      )),

    /** The stories that carry a tag. A word that is nobody's tag is looked for in all that they say. */
    send_post_hashtag_list: ({ acctid, page, hashtag }) => {
      const tagged = among(hashtag, sql`s.hashtag`);
      const isTag = stories(db, acctid, sql`${tagged} limit 1`).length > 0;
      const found = isTag ? tagged : mentions(hashtag, sql`s.hashtag || ' ' || s.content`);
      return list(stories(db, acctid, sql`${found} order by createddate desc, s.idx desc ${pageFrom(page)}`));
    },

    send_post_fixed_list: ({ acctid }) =>
      list(stories(db, acctid, sql`fixed = 1 order by createddate desc`)),

    send_my_post_list: ({ acctid, page }, caller) =>
      list(stories(
        db,
        caller.acctid,
        sql`s.acctid = ${acctid} and pinned = 0 order by createddate desc, s.idx desc ${pageFrom(page)}`,
      )),

    send_my_post_fixed_list: ({ acctid }, caller) =>
      list(stories(db, caller.acctid, sql`s.acctid = ${acctid} and pinned > 0 order by pinned desc, createddate desc`)),

    send_post_info: ({ acctid, idx }) => {
      const story = storyFor(db, acctid, idx);
      return story ? { ...done, ...story } : gone;
    },

    send_post_hashtag_rank_list: ({ genre }) => {
      const used = db.all<{ hashtag: string }>`
        select hashtag from story where hashtag <> '' and hidden = 1 and ${Number(genre) < 0 ? sql`true` : among(genre, sql`genre`)}
        order by createddate desc limit 200`;
      const counts = new Map<string, number>();
      for (const tag of used.flatMap(({ hashtag }) => hashtag.split(','))) counts.set(tag, (counts.get(tag) ?? 0) + 1);
      const ranked = [...counts].sort(([, a], [, b]) => b - a).slice(0, 10);
      return list(ranked.map(([hashtag, cnt]) => ({ cnt, hashtag })));
    },

    send_comment_list: ({ idx, acctid }) =>
      storyFor(db, acctid, idx) ? comments(db, 'story', idx, acctid) : [],
    send_post_like_list: ({ idx, acctid }) => (storyFor(db, acctid, idx) ? likers(db, 'story', idx) : gone),
  }),
};
