import fs from 'node:fs';
import path from 'node:path';
import { daysFrom } from '../base/seoul';
import { idOf } from '../people/demo/cast';
import { random, seedOf } from './random';

/*
 * The demo community's texts are written down like this:
 *
 *   @haneul 3h studio-haneul-drops #waacking #practice       who, how long ago, pictures, tags, and other marks
 *   What the person says, over as many lines as it takes.
 *   ? this / that / none of it | 2d                          a poll and how much longer it runs
 *   - gunwoo: A comment.
 *   -- haneul: An answer in the same thread.
 */
export type Written = {
  by: string;
  /** Days since then; negative lies ahead. */
  age: number;
  pictures: string[];
  tags: string[];
  marks: string[];
  text: string;
  poll?: { options: string[]; days: number };
  comments: { by: string; text: string; answers: boolean }[];
};

const root = path.resolve('service');

/** A data file of the demo community, by its place in the service: "content/demo/notices.txt". */
export const dataFile = (name: string) => path.join(root, name);

const days = (age: string) => (age.endsWith('h') ? parseFloat(age) / 24 : parseFloat(age));

const words = ['fans', 'pinned', 'fixed'];

const read = (block: string): Written => {
  const [head, ...lines] = block.trim().split('\n');
  const [by, age, ...rest] = head.split(' ');
  const poll = lines.find((line) => line.startsWith('? '));
  const talk = lines.findIndex((line) => /^--? /.test(line));
  const said = lines.slice(0, talk < 0 ? undefined : talk).filter((line) => line !== poll);
  const [options, left = '3d'] = poll?.slice(2).split(' | ') ?? [];
  return {
    by,
    age: days(age),
    pictures: rest.filter((word) => !word.startsWith('#') && !words.includes(word)),
    tags: rest.filter((word) => word.startsWith('#')).map((word) => word.slice(1)),
    marks: rest.filter((word) => words.includes(word)),
    text: said.join('\n').trim(),
    poll: options ? { options: options.split(' / '), days: days(left) } : undefined,
    comments: lines.slice(talk < 0 ? lines.length : talk).map((line) => {
      const [, dashes, name, text] = /^(--?) ([^:]+): (.*)$/.exec(line) ?? [];
      if (!text) throw new Error(`not a comment: ${line}`);
      return { by: name, text, answers: dashes === '--' };
    }),
  };
};

const split = (name: string) =>
  fs
    .readFileSync(dataFile(name), 'utf8')
    .split(/^@/m)
    .filter((block) => block.trim());

/** The lines of each block of a text file that begins with "@". */
export const blocks = (name: string) => split(name).map((block) => block.trim().split('\n'));

/** What people tell in a text file, in its order. */
export const written = (name: string) => split(name).map(read);

/** The comments of a text as rows, spread over the time since it was written. */
export const commentRows = (
  place: string,
  placeidx: number,
  { age, comments }: Written,
  now: Date,
  next: () => number,
) => {
  const { between } = random(seedOf(place) + placeidx);
  let at = age;
  let thread = { idx: 0, acctid: 0 };
  return comments.map(({ by, text, answers }, k) => {
    const idx = next();
    const acctid = idOf(by);
    at -= (at / (comments.length - k + 1)) * between(0.2, 1);
    const row = {
      idx,
      place,
      placeidx,
      acctid,
      comment: text,
      toidx: answers ? thread.idx : 0,
      toacctid: answers ? thread.acctid : 0,
      ddate: daysFrom(now, -at),
    };
    if (!answers) thread = { idx, acctid };
    return row;
  });
};
