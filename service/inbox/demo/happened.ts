import { applicationState, orderState } from '@app/core/order';
import { type Sql, sql } from '../../base/database';

/** People did something with a thing: its author hears of it. */
const liked = (place: string, thing: Sql) => sql`
  select t.acctid as owner, t.idx as tagid, l.acctid as who, l.date from liked l join ${thing} t on t.idx = placeidx where l.place = ${place}`;
const said = (place: string, thing: Sql, owner = sql`acctid`) => sql`
  select t.${owner} as owner, t.idx as tagid, c.acctid as who, ddate as date from comment c join ${thing} t on t.idx = placeidx
  where c.place = ${place} and toidx = 0`;
/** Somebody was answered. */
const answered = (place: string) => sql`
  select toacctid as owner, placeidx as tagid, acctid as who, ddate as date from comment where place = ${place} and toidx > 0`;
/** Those who keep an eye on somebody hear of what is new there. */
const published = (thing: Sql, tagid = sql`idx`) => sql`
  select f.acctid as owner, t.${tagid} as tagid, t.acctid as who, createddate as date from follow f join ${thing} t on t.acctid = f.targetid`;
/** Orders of a shop in some states: the buyer hears of the host's work, and the host of what the buyer wants. */
const ordered = (place: string, states: readonly number[], to: 'buyer' | 'host', date: Sql) => {
  const [owner, who] = to === 'buyer' ? [sql`o.acctid`, sql`hostid`] : [sql`hostid`, sql`o.acctid`];
  return sql`
    select ${owner} as owner, shopid as tagid, ${who} as who, ${date} as date from shoporder o join shopitem i on i.idx = shopid
    where o.place = ${place} and orderstate in (select value from json_each(${JSON.stringify(states)}))`;
};
const [first, last] = [sql`o.createddate`, sql`updateddate`];
const { paid, ready, over, refunding, refundRefused, refunded } = orderState;

/** Survival challenges tell those who take part: nobody else does something there. */
const challengers = (date: Sql, which: Sql) => sql`
  select acctid as owner, e.clgidx as tagid, 0 as who, ${date} as date from entry e join clground r on r.clgidx = e.clgidx and ${which}`;

/** All that has happened in the demo community, by the notification that tells of it: whom, of what, by whom, and when. */
export const happened: Record<number, Sql> = {
  10: liked('story', sql`story`),
  11: said('story', sql`story`),
  12: sql`${answered('story')} and placeidx in (select idx from story where hidden = 1)`,
  13: sql`${published(sql`story`)} where hidden = 1`,

  20: said('audition', sql`audition`),
  21: answered('audition'),
  22: sql`${published(sql`audition`)} where authflg = 3`,
  23: sql`select au.acctid as owner, idx as tagid, a.acctid as who, date from application a join audition au using (idx)`,
  24: sql`select a.acctid as owner, idx as tagid, au.acctid as who, datetime(date, '+1 day') as date from application a join audition au using (idx)
    where guide2 <> '' and idx % 3 = 1`,
  25: sql`select a.acctid as owner, idx as tagid, au.acctid as who, enddate || ' 11:00:00' as date from application a join audition au using (idx)
    where statecd = 'D'`,

  30: sql`select acctid as owner, 0 as tagid, 0 as who, datetime(createddate, '+1 day') as date from account where accttype = 'usr' and authflg = 3`,
  40: published(sql`biznotice`, sql`acctid`),
  45: sql`select targetid as owner, 0 as tagid, f.acctid as who, date from follow f join account a on a.acctid = f.acctid where accttype = 'biz'`,

  50: liked('entry', sql`entry`),
  51: said('entry', sql`entry`),
  52: answered('entry'),
  53: published(sql`entry`),
  56: challengers(sql`rankdate`, sql`r.round = e.round - 1`),
  57: challengers(sql`rankdate`, sql`r.round = (select max(round) from clground where clgidx = e.clgidx)`),
  58: challengers(sql`createddate`, sql`r.round = 1 and e.round = 1`),
  59: challengers(sql`rankdate`, sql`r.round = 1 and not exists (select 1 from entry where clgidx = e.clgidx and acctid = e.acctid and round > 1)`),

  60: ordered('shop', Object.values(applicationState), 'host', first),
  61: ordered('shop', [applicationState.confirmed, applicationState.used], 'buyer', last),
  62: ordered('shop', [applicationState.cancelling, applicationState.cancelled], 'host', last),
  63: ordered('shop', [applicationState.cancelled], 'buyer', last),
  64: said('shop', sql`shopitem`, sql`hostid`),
  65: answered('shop'),

  80: ordered('cashshop', [orderState.reserving, orderState.booked], 'host', first),
  81: ordered('cashshop', [orderState.booked], 'buyer', last),
  82: ordered('cashshop', [paid, ready, over, refunding, refundRefused, refunded], 'host', first),
  83: ordered('cashshop', [ready], 'buyer', last),
  84: ordered('cashshop', [over], 'buyer', last),
  85: ordered('cashshop', [refunding, refundRefused, refunded], 'host', last),
  86: ordered('cashshop', [refunded], 'buyer', last),
  87: said('cashshop', sql`shopitem`, sql`hostid`),
  88: answered('cashshop'),
  89: sql`select hostid as owner, i.idx as tagid, r.acctid as who, date from itemreview r join shopitem i on i.idx = itemidx where place = 'cashshop'`,

  102: sql`select acctid as owner, 0 as tagid, 0 as who, date from letter where tagtype = 102`,
  103: sql`select acctid as owner, 0 as tagid, 0 as who, date from letter where tagtype = 103`,
  110: answered('article'),
};
