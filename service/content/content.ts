import { type Db, sql } from '../base/database';
import { publish } from './demo/publish';
import { list, type Topic } from '../topic';

/** The banners of a place for a country: those made for it first, then those for everybody. */
export const bannersFor = (db: Db, place: string, country: string) => db.all`
  select * from banner where place = ${place} and country in ('GLOBAL', ${country}) order by country = 'GLOBAL', idx`;

/** What the team publishes: banners, curations and notices. */
export const content: Topic = {
  tables: `
    create table banner (
      idx integer primary key autoincrement,
      place text not null,
      country text not null default 'GLOBAL',
      image text not null,
      image_en text not null default '',
      url text not null default '',
      type integer not null default 0,
      title text not null default '',
      content text not null default ''
    );
    create table curation (
      idx integer primary key autoincrement,
      image text not null,
      title text not null,
      content text not null,
      url text not null default '',
      name text not null,
      genre integer not null,
      enddate text not null
    );
    create table notice (
      idx integer primary key autoincrement,
      lang text not null,
      title text not null,
      comment text not null,
      image text not null default '',
      date text not null
    );
  `,

  seed: ({ db, now }) => publish(db, now()),

  commands: ({ db }) => ({
    send_banner_list: ({ country }) => list(bannersFor(db, 'home', country)),
    send_etc_info_list: ({ genre }) =>
      list(db.all`select * from curation where ${Number(genre) < 0 ? sql`true` : sql`genre = ${genre}`} order by enddate`),
    send_notice_list: (_, { language }) => list(db.all`select * from notice where lang = ${language} order by date desc`),
  }),
};
