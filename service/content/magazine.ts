import { type Db, sql } from '../base/database';
import { sender } from '../people/people';
import { comments, like, reactions, type Said, say, unsay } from '../people/reactions';
import { done, gone, list, type Topic } from '../topic';
import { publishArticles } from './demo/articles';

const isArticle = (db: Db, idx: number) => !!db.get`select 1 from article where idx = ${idx}`;

/** The magazine, and what people say about its articles. */
export const magazine: Topic = {
  tables: `
    create table article (
      idx integer primary key autoincrement,
      title text not null,
      title_en text not null,
      thumb text not null,
      thumb_en text not null default '',
      image text not null default '',
      image_en text not null default '',
      video text not null default '',
      video_en text not null default '',
      video_loc integer not null default 0,
      date text not null,
      yt_url text not null default '',
      yt_loc text not null default ''
    );
  `,

  seed: ({ db, now }) => publishArticles(db, now()),

  commands: (service) => {
    const { db } = service;
    return {
      send_magazine_list: ({ acctid }) => {
        const articles = db.all<Record<string, unknown>>`
          select *, ${reactions('article', sql`article.idx`, acctid)} from article order by date desc`;
        return list(articles.map((one) => ({ ...one, likecnt: one['like'], commentcnt: one['reply'] })));
      },

      send_magazine_like: ({ idx, acctid, type }) => {
        const reader = sender(db, acctid);
        if (!isArticle(db, idx)) return gone;
        like(service, { place: 'article', idx }, reader, Number(type) === 1);
        return done;
      },

      /** Agencies and hosts read along. */
      send_magazine_comment_create: (said) => {
        const writer = sender(db, said['acctid']);
        if (writer.accttype !== 'usr' || !isArticle(db, said['idx'])) return gone;
        return say(service, { place: 'article', idx: said['idx'] }, writer, said as Said);
      },

      /** An article belongs to nobody: only who wrote a comment deletes it. */
      send_magazine_comment_delete: ({ idx, acctid }) => unsay(db, 'article', idx, acctid, () => undefined),
      send_magazine_comment_list: ({ idx, acctid }) => comments(db, 'article', idx, acctid),
    };
  },
};
