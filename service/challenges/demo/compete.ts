import fs from 'node:fs';
import type { Db } from '../../base/database';
import { daysFrom } from '../../base/seoul';
import { idOf, users } from '../../people/demo/cast';
import { performers, type PerformerKey } from '../../people/demo/performers';
import { challenges, type Contest, type ContestKey } from './contests';
import { random, seedOf } from '../../demo/random';
import { likes, numbering, pictureNames } from '../../stories/demo/tell';
import { commentRows, dataFile, type Written } from '../../demo/written';

/** The ids of challenges, in the order of their data file. */
export const challengeId = (key: ContestKey) => Object.keys(challenges).indexOf(key) + 1;

const challenge = (key: string, one: Contest, now: Date) => {
  const { title, title_en, content, content_en, content2, content2_en, type } = one;
  const pictures = (language: string) =>
    [`cover-${key}`, `reward-${key}-${language}`, `schedule-${key}-${language}`].map((name) => `${name}.jpg`);
  return {
    idx: challengeId(key as ContestKey),
    ...{ title, title_en, content, content_en, content2, content2_en, type },
    photo: pictures('ko').join(','),
    photo_en: pictures('en').join(','),
    startdate: daysFrom(now, one.from),
    enddate: one.rounds ? daysFrom(now, one.to) : `${daysFrom(now, one.to).slice(0, 10)} 23:59:59`,
    clgtype: one.rounds ? 2 : 1,
  };
};

const rounds = (key: string, one: Contest, now: Date) =>
  (one.rounds ?? []).map(({ mission, mission_en, places, ends }, k) => {
    const [uploaddate, rounddate, rankdate] = ends.map((day) => daysFrom(now, day));
    return {
      clgidx: challengeId(key as ContestKey),
      round: k + 1,
      maxusr: places,
      mission,
      mission_en,
      type: one.type,
      uploaddate,
      rounddate,
      rankdate,
    };
  });

type Entered = Written & { round: number };

/**
 * Entries as their file has them: "who picture: caption", or up to three pictures joined by ",". Comments and answers
 * stand below, and "= 2" before the entries of the second round.
 */
const entered = (key: string, { from, to, rounds }: Contest): Entered[] => {
  const file = dataFile(`challenges/demo/entries/${key}.txt`);
  if (!fs.existsSync(file)) return [];
  const found: Entered[] = [];
  let round = 1;
  for (const line of fs.readFileSync(file, 'utf8').trim().split('\n')) {
    const [, next] = /^= (\d)$/.exec(line) ?? [];
    const [, dashes, name, text] = /^(--?) ([^:]+): (.*)$/.exec(line) ?? [];
    const [, by, picture, caption] = /^(\w+) (\S+): (.*)$/.exec(line) ?? [];
    if (next) round = Number(next);
    else if (name) found.at(-1)!.comments.push({ by: name, text, answers: dashes === '--' });
    else if (by) found.push({ by, round, pictures: picture.split(','), text: caption, age: 0, tags: [], marks: [], comments: [] });
    else throw new Error(`not an entry: ${line}`);
  }
  const { between } = random(seedOf(key));
  return found.map((one) => {
    const first = rounds && one.round > 1 ? rounds[one.round - 2].ends[2] : from;
    const last = Math.min(-0.05, rounds ? rounds[one.round - 1].ends[0] : to);
    return { ...one, age: -between(first, last) };
  });
};

/** In a survival challenge, those who go on have more picks than those who don't. */
const picks = (all: Entered[], one: Entered, idx: number, now: Date) => {
  if (all.every(({ round }) => round === 1)) return likes('entry', idx, one.by, one.age, 0.8, now);
  const goesOn = all.some(({ by, round }) => by === one.by && round > one.round);
  const { some, whole, between } = random(idx * 13);
  return some(users, goesOn ? whole(70, 130) : whole(15, 60)).map((name) => ({
    place: 'entry',
    placeidx: idx,
    acctid: idOf(name),
    date: daysFrom(now, -between(0, one.age)),
  }));
};

/** Starts the challenge that lasts for minutes only. */
export const startSprint = (db: Db, now: Date) => {
  const { idx, startdate, enddate } = challenge('sprint', challenges.sprint, now);
  db.run`update challenge set startdate = ${startdate}, enddate = ${enddate} where idx = ${idx}`;
  for (const { round, uploaddate, rounddate, rankdate } of rounds('sprint', challenges.sprint, now)) {
    db.run`update clground set uploaddate = ${uploaddate}, rounddate = ${rounddate}, rankdate = ${rankdate}
      where clgidx = ${idx} and round = ${round}`;
  }
};

/** Fills challenges with entries, picks and comments. */
export const compete = (db: Db, now: Date) => {
  const next = numbering(db);
  let idx = 0;
  for (const [key, one] of Object.entries<Contest>(challenges)) {
    db.insert('challenge', challenge(key, one, now));
    db.insertAll('clground', rounds(key, one, now));
    const all = entered(key, one).sort((a, b) => b.age - a.age);
    const numbered = all.map((entry) => ({ entry, idx: ++idx }));
    db.insertAll(
      'entry',
      numbered.map(({ entry, idx }) => {
        const photo = pictureNames(entry.pictures, idx);
        const video = photo.endsWith('.mp4');
        return {
          idx,
          clgidx: challengeId(key as ContestKey),
          round: entry.round,
          acctid: idOf(entry.by),
          country: performers[entry.by as PerformerKey].country,
          photo,
          content: entry.text,
          createddate: daysFrom(now, -entry.age),
          playtm: video ? 6 : 0,
          thumb: video ? photo.replace('.mp4', '.jpg') : '',
        };
      }),
    );
    db.insertAll(
      'liked',
      numbered.flatMap(({ entry, idx }) => picks(all, entry, idx, now)),
    );
    db.insertAll(
      'comment',
      numbered.flatMap(({ entry, idx }) => commentRows('entry', idx, entry, now, next)),
    );
  }
  db.run`update account set "update" = max("update",
    coalesce((select max(createddate) from story where story.acctid = account.acctid), ''),
    coalesce((select max(createddate) from entry where entry.acctid = account.acctid), ''))`;
};
