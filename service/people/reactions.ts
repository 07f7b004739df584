import { type Place, tellComment, tellLike, type Thing } from '../inbox/notify';
import { type Db, type Sql, sql } from '../base/database';
import { type Account, member, notBlocked } from './people';
import { seoul } from '../base/seoul';
import { done, gone, list, refuse, type Service, type Topic } from '../topic';

/** The comment that is answered has been deleted meanwhile. */
const commentDeleted = 336;

/** The columns `like`, `likeflg` and `reply` of whatever has the given id. */
export const reactions = (place: Place, idx: Sql, viewer: number) => sql`
  (select count(*) from liked where place = ${place} and placeidx = ${idx}) as "like",
  exists (select 1 from liked where place = ${place} and placeidx = ${idx} and acctid = ${viewer}) as likeflg,
  (select count(*) from comment where place = ${place} and placeidx = ${idx}) as reply`;

/** Likes or takes a like back; twice is the same as once. */
export const like = (service: Service, thing: Thing, who: Account, liked = true) => {
  const { db, now } = service;
  const { place, idx } = thing;
  if (!liked) return void db.run`delete from liked where place = ${place} and placeidx = ${idx} and acctid = ${who.acctid}`;
  const { changes } = db.run`insert or ignore into liked values (${place}, ${idx}, ${who.acctid}, ${seoul(now())})`;
  if (changes) tellLike(service, thing, who);
};

/** The users who liked something; likes of agencies count but have no profile to open here. */
export const likers = (db: Db, place: Place, idx: number) =>
  list(db.all`select a.acctid, nicknm, avatar from liked l join member a on a.acctid = l.acctid
    where place = ${place} and placeidx = ${idx} and accttype = 'usr' order by l.date desc`);

/** The comments under something, the oldest first: a reply comes after what it answers. A viewer sees none of people they blocked. */
export const comments = (db: Db, place: Place, idx: number, viewer = 0) => db.all`
  select c.*, ddate as createddate, nicknm, avatar from comment c join member a on a.acctid = c.acctid
  where place = ${place} and placeidx = ${idx} and ${notBlocked(viewer)}
  order by idx`;

export type Said = { comment: string; toidx?: number; toacctid?: number; hideflg?: number };

/** Adds a comment, or a reply while the comment that it answers is still there. */
export const say = (service: Service, thing: Thing, who: Account, said: Said) => {
  const { db, now } = service;
  const { place, idx: placeidx } = thing;
  const text = String(said.comment ?? '').trim();
  if (!text) return gone;
  const [toidx, toacctid] = [Number(said.toidx) || 0, Number(said.toacctid) || 0];
  if (toidx && !db.get`select idx from comment where idx = ${toidx} and place = ${place} and placeidx = ${placeidx}`) {
    return refuse(commentDeleted);
  }
  const comment = { place, placeidx, acctid: who.acctid, comment: text, hideflg: said.hideflg ?? 1, toidx, toacctid };
  const idx = db.insert('comment', { ...comment, ddate: seoul(now()) });
  tellComment(service, thing, who, text, toidx, toacctid);
  return { ...done, idx };
};

/** Deletes a comment for the one who wrote it or for the owner of what it stands under. */
export const unsay = (
  db: Db,
  place: Place,
  idx: number,
  acctid: number,
  ownerOf: (placeidx: number) => number | undefined,
) => {
  const found = db.get<{
    acctid: number;
    placeidx: number;
  }>`select acctid, placeidx from comment where idx = ${idx} and place = ${place}`;
  // Someone else who may delete it was faster.
  if (!found) return done;
  const me = member(db, acctid)?.acctid;
  if (!me || (found.acctid !== me && ownerOf(found.placeidx) !== me)) return gone;
  db.run`delete from comment where idx = ${idx}`;
  return done;
};

/** What was liked and talked about no longer exists. */
export const forget = (db: Db, place: Place, idx: number) => {
  db.run`delete from liked where place = ${place} and placeidx = ${idx}`;
  db.run`delete from comment where place = ${place} and placeidx = ${idx}`;
};

/** Likes and comments, the same under everything. */
export const reacting: Topic = {
  tables: `
    create table liked (
      place text not null,
      placeidx integer not null,
      acctid integer not null,
      date text not null,
      primary key (place, placeidx, acctid)
    ) without rowid;
    create table comment (
      idx integer primary key autoincrement,
      place text not null,
      placeidx integer not null,
      acctid integer not null,
      comment text not null,
      hideflg integer not null default 1,
      toidx integer not null default 0,
      toacctid integer not null default 0,
      ddate text not null
    );
    create index comment_place on comment (place, placeidx);
  `,
  commands: () => ({}),
};
