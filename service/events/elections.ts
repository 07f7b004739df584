import { CandidateRow } from '@app/core/api/rows';
import { randomUUID } from 'node:crypto';
import { type Db, sql } from '../base/database';
import { seoul } from '../base/seoul';
import { sender } from '../people/people';
import { isPhone, isProven, sameNumber } from '../people/phones';
import { done, gone, list, refuse, type Topic } from '../topic';
import { callElections } from './demo/elections';
import { inWords, leaders, period, ranking } from './election-words';

const [notNow, accountHasVoted, phoneHasVoted] = [372, 373, 374].map(refuse);
const notAVote = refuse(400);

/** How an election stands, by its `voteflg`: it takes votes, it is to come, or it is over. People see them in this order. */
const [open, ahead, over] = [1, 2, 3];

type Election = { idx: number; startdate: string; enddate: string; joinnum: number };
type Voter = { acctid: number; idx: number; uuid: string; phone: string };

const stateOf = ({ startdate, enddate }: Election, now: string) => (now < startdate ? ahead : now < enddate ? open : over);

/** Who has how many votes at a time, the most first. */
const standings = (db: Db, election: number, now: string) => db.all<{ name: string; name_en: string; votes: number }>`
  select name, name_en, count(*) as votes from ballot, json_each('[' || vote_cast || ']') as pick
  join candidate on candidate.idx = pick.value
  where ballot.election = ${election} and votedate <= ${now} group by candidate.idx order by votes desc, candidate.idx`;

const ballotOf = (db: Db, election: number, acctid: number) =>
  db.get`select vote_cast, votedate from ballot where election = ${election} and acctid = ${acctid}`;

/** Why somebody can't vote, if they can't. */
const obstacle = (db: Db, { acctid, idx, uuid, phone }: Voter, now: string) => {
  if (sender(db, acctid).accttype !== 'usr' || !isPhone(phone)) return notAVote;
  const election = db.find<Election>('election', idx);
  if (!election || stateOf(election, now) !== open) return notNow;
  if (ballotOf(db, idx, acctid)) return accountHasVoted;
  const same = sql`phone = ${sameNumber(phone)} or (uuid <> '' and uuid = ${String(uuid)})`;
  return db.get`select 1 from ballot where election = ${idx} and (${same})` ? phoneHasVoted : undefined;
};

/** As many different candidates as the election asks for, all of them still in it. */
const isBallot = (db: Db, idx: number, picks: number[]) => {
  const standing = db.all<{ idx: number }>`select idx from candidate where election = ${idx} and aliveflg = 1`;
  const chosen = standing.filter((candidate) => picks.includes(candidate.idx));
  return picks.length === chosen.length && chosen.length === db.find<Election>('election', idx)?.joinnum;
};

/** Fan elections: each person, phone and device has one vote, and everybody sees how it stands. */
export const elections: Topic = {
  tables: `
    create table election (
      idx integer primary key autoincrement,
      title text not null, title_en text not null, title_jp text not null,
      content text not null, content_en text not null, content_jp text not null,
      content2 text not null, content2_en text not null, content2_jp text not null,
      startdate text not null,
      enddate text not null,
      joinnum integer not null
    );
    create table candidate (
      idx integer primary key,
      election integer not null,
      name text not null,
      name_en text not null,
      image text not null,
      aliveflg integer not null
    );
    create table ballot (
      election integer not null,
      acctid integer not null,
      uuid text not null default '',
      phone text not null default '',
      vote_cast text not null,
      votedate text not null,
      primary key (election, acctid)
    );
  `,

  seed: ({ db, now }) => callElections(db, now()),

  commands: ({ db, now }) => {
    /** Who may cast a vote with which token: they have watched an ad meanwhile. */
    const asked = new Map<number, { token: string; voter: string }>();
    const written = ({ acctid, idx, uuid, phone }: Voter) => [acctid, idx, uuid, phone].join();

    return {
      send_election_list: () => {
        const time = seoul(now());
        const all = db.all<Election>`select * from election order by idx`.map((election) => {
          const voteflg = stateOf(election, time);
          const first = standings(db, election.idx, time).slice(0, voteflg === over ? election.joinnum : 1);
          const [dates, names] = [period(election), leaders(first, voteflg === over)];
          return { ...election, voteflg, ...inWords('datestring', (ending) => `${dates(ending)}\n${names(ending)}`.trim()) };
        });
        return list(all.sort((one, other) => one.voteflg - other.voteflg));
      },

      send_election_info: ({ idx }, { acctid }) => {
        const election = db.find<Election>('election', idx);
        return election ? {
          ...done,
          ...election,
          ...inWords('datestring', period(election)),
          ...inWords('content3', ranking(standings(db, idx, seoul(now())))),
          candidate_list: CandidateRow.toRows(db.all`select * from candidate where election = ${idx} order by idx`),
          ...ballotOf(db, idx, acctid),
        } : gone;
      },

      send_vote_request: (voter, { uid }) => {
        const refusal = obstacle(db, voter as Voter, seoul(now()));
        if (refusal) return refusal;
        const token = randomUUID();
        asked.set(voter['acctid'], { token, voter: written(voter as Voter) });
        return { ...done, token, phoneflg: isProven(db, uid, voter['phone']) ? 0 : 1 };
      },

      send_vote_confirm: ({ token, vote_cast, ...data }, { uid }) => {
        const [voter, votedate] = [data as Voter, seoul(now())];
        const refusal = obstacle(db, voter, votedate);
        if (refusal) return refusal;
        const { acctid, idx, uuid, phone } = voter;
        const known = asked.get(acctid);
        const picks = String(vote_cast).split(',').map(Number);
        if (known?.token !== token || known?.voter !== written(voter) || !isProven(db, uid, phone) || !isBallot(db, idx, picks)) return notAVote;
        db.insert('ballot', { election: idx, acctid, uuid: String(uuid), phone: sameNumber(phone), vote_cast: picks.join(), votedate });
        return { ...done, vote_cast: picks.join(), votedate };
      },
    };
  },
};
