import { auditionState } from '@app/core/audition';
import { type Db, type Sql, sql } from '../base/database';
import { hire } from './demo/hire';
import { approved, member, notBlocked } from '../people/people';
import { questions } from '../people/questions';
import { mentions } from '../people/search';
import { seoul } from '../base/seoul';
import { done, gone, list, pageFrom, type Topic } from '../topic';

export type Audition = {
  idx: number;
  acctid: number;
  title: string;
  photo: string;
  /** "A" while recruiting, "D" once closed. */
  statecd: string;
  enddate: string;
  /** The office's review: 2 under way, 3 posted, 4 to be changed. */
  authflg: number;
  /** What applicants are asked for: a video, photos and a text. */
  mission1: string;
  mission2: string;
  mission3: string;
};

export const auditionOf = (db: Db, idx: number) => db.get<Audition>`select * from audition where idx = ${idx}`;

/** As somebody may find it: until the office has posted it, only its agency does. */
const auditionFor = (db: Db, idx: number, viewer: number) => {
  const audition = auditionOf(db, idx);
  return audition && (audition.authflg === approved || audition.acctid === viewer) ? audition : undefined;
};

/** Recruiting until midnight in Seoul of the last day. */
export const isOpen = ({ authflg, statecd, enddate }: Audition, now: Date) =>
  authflg === approved && statecd === auditionState.open && enddate >= seoul(now).slice(0, 10);

/** Auditions with their agency's name and how many want to keep and to join them. */
export const auditions = (db: Db, which: Sql) => db.all<Audition>`
  select au.*, a.nicknm as name, a.country,
    (select count(*) from auditionscrap where idx = au.idx) as scrapcnt,
    (select count(*) from application where idx = au.idx) as applycnt
  from audition au join member a on a.acctid = au.acctid where ${which}`;

/** Auditions as everyone finds them, and what people ask about them. */
export const auditionLists: Topic = {
  tables: `
    create table audition (
      idx integer primary key autoincrement,
      acctid integer not null,
      photo text not null default '',
      title text not null,
      genre integer not null,
      enddate text not null,
      statecd text not null default 'A',
      authflg integer not null default 2,
      comment text not null default '',
      content text not null default '',
      guide1 text not null default '',
      guide2 text not null default '',
      mission1 text not null default '',
      mission2 text not null default '',
      mission3 text not null default '',
      createddate text not null
    );
    create index audition_owner on audition (acctid);
  `,

  seed: ({ db, now }) => hire(db, now()),

  commands: (service) => {
    const { db, now } = service;
    const asking = questions(service, 'audition', (idx, viewer) => auditionFor(db, idx, viewer));
    const today = () => seoul(now()).slice(0, 10);
    /** Recruiting until midnight in Seoul of the last day. */
    const open = () => sql`au.authflg = 3 and statecd = 'A' and enddate >= ${today()}`;
    const over = () => sql`au.authflg = 3 and (statecd <> 'A' or enddate < ${today()})`;
    const newest = sql`order by au.idx desc`;
    /** What an agency's page shows of its own: to the agency also what nobody has approved. */
    const shown = (owner: number, viewer: number) => sql`au.acctid = ${owner} and (au.authflg = 3 or au.acctid = ${viewer})`;
    /** Below the others stands what is over but not closed. */
    const recruiting = (owner: number, viewer: number) =>
      sql`${shown(owner, viewer)} and statecd = 'A' order by enddate >= ${today()} desc, createddate desc`;
    const lastEnded = (page: number) => sql`order by enddate desc, au.idx desc ${pageFrom(page)}`;

    return {
      send_audition_info: ({ idx, acctid }, caller) => {
        const [base] = auditionFor(db, idx, caller.acctid) ? auditions(db, sql`au.idx = ${idx}`) : [];
        const owner = base && member(db, base.acctid);
        if (!owner) return { ...gone, base: {}, biz: {} };
        const joined = db.get`select 1 from application where idx = ${idx} and acctid = ${acctid}`;
        const scrapped = db.get`select 1 from auditionscrap where idx = ${idx} and acctid = ${acctid}`;
        const { acctid: bizid, nicknm: name, avatar: photo, genre } = owner;
        return {
          ...done,
          base: { ...base, joinflg: joined ? 2 : 1, scrapflg: scrapped ? 2 : 1 },
          biz: { acctid: bizid, name, photo, genre },
        };
      },

      send_audition_type_list: ({ type, acctid }) =>
        auditions(
          db,
          sql`${open()} and ${notBlocked(acctid)} ${Number(type) === 2 ? sql`order by scrapcnt desc` : newest}`,
        ),
      send_audition_genre_list: ({ genre, acctid }) =>
        auditions(db, sql`${open()} and au.genre = ${genre} and ${notBlocked(acctid)} ${newest}`),
      send_audition_end_list: ({ acctid, page }) =>
        auditions(db, sql`${over()} and ${notBlocked(acctid)} ${lastEnded(page)}`),
      send_audition_end_genre_list: ({ acctid, page, genre }) =>
        auditions(db, sql`${over()} and au.genre = ${genre} and ${notBlocked(acctid)} ${lastEnded(page)}`),
      send_audition_search: ({ acctid, page, keyword }) =>
        list(auditions(
          db,
          sql`au.authflg = 3 and ${notBlocked(acctid)} and ${mentions(keyword, sql`title || ' ' || au.comment || ' ' || nicknm`)}
            order by ${open()} desc, au.idx desc ${pageFrom(page)}`,
        )),

      send_audition_active_list: ({ acctid }) => auditions(db, recruiting(acctid, acctid)),
      send_audition_biz_list: ({ acctid }, caller) =>
        auditions(db, recruiting(acctid, caller.acctid)),
      send_audition_biz_past_list: ({ acctid }, caller) =>
        auditions(db, sql`${shown(acctid, caller.acctid)} and statecd <> 'A' ${newest}`),

      send_qna_list: asking.list,
      send_qna_create: asking.create,
      send_qna_delete: asking.remove,
    };
  },
};
