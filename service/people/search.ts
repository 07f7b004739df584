import { type Db, type Sql, sql } from '../base/database';
import { notBlocked } from './people';
import { list, pageFrom, type Topic } from '../topic';

/** Whether one of the codes that a column joins with "," is this one. */
export const among = (code: string | number, column: Sql) => sql`instr(',' || ${column} || ',', ${`,${code},`}) > 0`;

/** Whether a text has a word in it, in any case. */
export const mentions = (word: unknown, text: Sql) =>
  sql`instr(lower(${text}), lower(${String(word).trim()})) > 0`;

const ageBand = (age: number, now: Date) => {
  const year = now.getFullYear();
  if (age === 50) return sql`birth between 1900 and ${year - 50}`;
  return sql`birth between ${year - age - 9} and ${year - age}`;
};

/** Finding people: artists, agencies, and search over both. */
export const search: Topic = {
  tables: '',
  commands: ({ db, now }) => ({
    send_artist_list: ({ genre, acctid }) =>
      list(db.all`select * from member a where accttype = 'usr' and authflg = 3 and ${notBlocked(acctid)}
        and ${Number(genre) ? among(genre, sql`genre`) : sql`true`} order by scrapcnt desc`),

    send_account_search_usr: ({ type, acctid, page, keyword }) =>
      list(db.all`select * from member a where accttype = 'usr' and ${notBlocked(acctid)}
        and ${Number(type) === 2 ? mentions(keyword, sql`hashtag`) : mentions(keyword, sql`nicknm || ' ' || nicknm2`)}
        order by scrapcnt desc, acctid ${pageFrom(page)}`),

    send_account_search_biz: ({ acctid, page, keyword }) =>
      list(agencies(db, sql`${notBlocked(acctid)} and ${mentions(keyword, sql`nicknm || ' ' || comment`)}`, page)),

    send_biz_best_list: ({ acctid }) => list(agencies(db, notBlocked(acctid))),

    /** The client sends 0 for "singer" and for no choice alike, so 0 leaves nobody out but names singers first. */
    send_search_filter_usr: ({ acctid, genre, birth, sex, page }) =>
      list(db.all`select * from member a where accttype = 'usr' and a.genre <> '' and ${notBlocked(acctid)}
        and ${Number(genre) ? among(genre, sql`genre`) : sql`true`}
        and ${Number(birth) ? ageBand(Number(birth), now()) : sql`true`}
        and ${Number(sex) ? sql`sex = ${String(sex)}` : sql`true`}
        order by ${among(genre, sql`genre`)} desc, scrapcnt desc, acctid ${pageFrom(page)}`),

    send_user_hashtag_list: ({ acctid }) => {
      const tags = db.all<{ hashtag: string }>`select hashtag from member a where hashtag <> '' and ${notBlocked(acctid)}
        order by scrapcnt desc limit 10`;
      return { result: 200, lists: [...new Set(tags.map(({ hashtag }) => hashtag.split(',')[0]))] };
    },
  }),
};

const agencies = (db: Db, which: Sql, offset = 0) => db.all`
  select a.*, nicknm as name, avatar as photo from member a where accttype = 'biz' and authflg = 3 and ${which}
  order by scrapcnt desc, acctid ${pageFrom(offset)}`;
