import { done, list, type Topic } from '../topic';
import { ads } from './demo/sponsors';

/** The sponsors' ads that people see before a vote or a reward, and how often. */
export const advertising: Topic = {
  tables: `
    create table ad (
      idx integer primary key autoincrement,
      adtype integer not null,
      image text not null,
      url text not null,
      viewcnt integer not null default 0,
      tapcnt integer not null default 0
    );
  `,

  seed: ({ db }) => void db.insertAll('ad', ads),

  commands: ({ db }) => ({
    send_ad_list: () => list(db.all`select * from ad order by idx`),
    send_ad_view_click: ({ idx, type }) => {
      db.run`update ad set viewcnt = viewcnt + 1, tapcnt = tapcnt + ${Number(type) === 2} where idx = ${idx}`;
      return done;
    },
  }),
};
