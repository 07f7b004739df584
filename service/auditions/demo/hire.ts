import { auditionState } from '@app/core/audition';
import type { Db } from '../../base/database';
import { daysFrom } from '../../base/seoul';
import { codes, idOf, portraits, talentClip, users } from '../../people/demo/cast';
import { type Performer, performers } from '../../people/demo/performers';
import { random, seedOf } from '../../demo/random';
import { blocks } from '../../demo/written';

type Casting = {
  by: string;
  /** Days until the last day. */
  left: number;
  genre: string;
  cover: string;
  mark?: string;
  title: string;
  comment: string;
  content: string;
  notes: Record<string, string>;
};

const lines = (all: string[], mark: string) =>
  all
    .filter((line) => line.startsWith(`${mark} `))
    .map((line) => line.slice(2))
    .join('\n');

/*
 * Auditions are written down as "@agency days-left category cover", a title, a line that sells it, the description, and
 * then "+" what is required, ">" how it goes on, and the missions: "V" video, "P" photos, "T" a text.
 */
const read = ([head, title, comment, ...rest]: string[]): Casting => {
  const [by, left, genre, cover, mark] = head.split(' ');
  const notes = Object.fromEntries(['+', '>', 'V', 'P', 'T'].map((kind) => [kind, lines(rest, kind)]));
  const content = rest
    .filter((line) => !/^[+>VPT] /.test(line))
    .join('\n')
    .trim();
  return { by, left: Number(left), genre, cover, mark, title, comment, content, notes };
};

/** Every audition; the one at place k has the id k + 1. */
export const castings = () => blocks('auditions/demo/castings.txt').map(read);

const reviews: Record<string, number> = { review: 2, fix: 4 };

const audition = (one: Casting, idx: number, now: Date) => ({
  idx,
  acctid: idOf(one.by),
  photo: `poster-${idx}.jpg`,
  title: one.title,
  genre: Number(codes(one.genre)),
  enddate: daysFrom(now, one.left).slice(0, 10),
  statecd: one.mark === 'closed' ? auditionState.closed : auditionState.open,
  authflg: reviews[one.mark ?? ''] ?? 3,
  comment: one.comment,
  content: one.content,
  guide1: one.notes['+'],
  guide2: one.notes['>'],
  mission1: one.notes['V'],
  mission2: one.notes['P'],
  mission3: one.notes['T'],
  createddate: daysFrom(now, Math.min(one.left - 28, -0.2 - idx / 10)),
});

const questions: [who: string, asks: string, answer: string, mark?: 'private'][] = [
  ['seoah', '고3인데 주말에만 연습 가능해도 되나요?', '네, 학교가 먼저입니다. 주말반으로 맞춰드려요.'],
  ['junseo', '경력이 하나도 없어도 괜찮을까요?', '괜찮습니다. 지난번 합격자 절반이 처음이었어요.'],
  ['maya', 'Can I apply from abroad?', 'Yes! The first two steps are online.'],
  ['haneul', '무릎 수술을 받았는데 지원해도 될까요?', '물론이에요. 회복 일정에 맞춰 날짜를 잡아드릴게요.', 'private'],
];

/** They have yet to apply for their first audition: whoever signs in as one of them can. */
const newcomers = ['doyun', 'seoah', 'jordan'];

/** Fills agencies with auditions, and auditions with people who keep them in mind, apply and ask. */
export const hire = (db: Db, now: Date) => {
  const all = castings();
  db.insertAll(
    'audition',
    all.map((one, k) => audition(one, k + 1, now)),
  );
  for (const [k, one] of all.entries()) {
    if (one.mark && one.mark in reviews) continue;
    const idx = k + 1;
    const { some, whole, between } = random(seedOf(one.title));
    const date = () => daysFrom(now, Math.min(one.left, 0) - between(0, 20));
    db.insertAll(
      'auditionscrap',
      some(users, whole(6, 80)).map((name) => ({ idx, acctid: idOf(name), date: date() })),
    );
    const applicants = Object.entries<Performer>(performers).filter(
      ([name, { talent, does }]) => talent && does.includes(one.genre) && !newcomers.includes(name),
    );
    db.insertAll(
      'application',
      applicants.map(([name]) => ({ idx, acctid: idOf(name), date: date(), form: form(name, one) })),
    );
  }
  for (const [who, asks, answer, mark] of questions) {
    const hideflg = mark ? 2 : 1;
    const [asker, owner] = [idOf(who), idOf(all[0].by)];
    const toidx = db.insert('comment', {
      place: 'audition',
      placeidx: 1,
      acctid: asker,
      comment: asks,
      hideflg,
      ddate: daysFrom(now, -2),
    });
    db.insert('comment', {
      place: 'audition',
      placeidx: 1,
      acctid: owner,
      comment: answer,
      hideflg,
      toidx,
      toacctid: asker,
      ddate: daysFrom(now, -1.6),
    });
  }
};

/** What someone sent in: the audition profile as it was then, and an answer to each mission. */
const form = (name: string, { notes }: Casting) => {
  const one = performers[name as keyof typeof performers];
  const [, job, height, weight, location, special, career, lang] = one.talent!;
  return JSON.stringify({
    nicknm: one.nicknm,
    genre: codes(one.does),
    look: one.look,
    hashtag: one.hashtag,
    phone: '821000000000',
    military: '1',
    ...{ job, height, weight, location, special, career, lang },
    comment: one.comment,
    mission1: notes['V'] && talentClip(name),
    mission2: notes['P'] && portraits(name).join(','),
    mission3: notes['T'] && one.comment.split('\n')[0],
  });
};
