import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import { ChallengeRow, RecoNextClgPostRow } from '@app/core/api/rows';
import { client } from '../client';
import { idOf } from '../people/demo/cast';
import { challengeId } from './demo/compete';

const haneul = idOf('haneul');
const day = 86_400_000;

/** Round and stage of each survival challenge. */
const stages = async ({ send }: ReturnType<typeof client>) => {
  const { lists } = await send('send_challenge_list', haneul, 'KR');
  return ChallengeRow.fromJson(lists)
    .lists.filter(({ clgtype }) => clgtype === 2)
    .map(({ tround, tstate }) => `${tround}.${tstate}`)
    .sort();
};

it('has a survival challenge in each stage, moves them on by their dates, and again after a long pause', async () => {
  const start = Date.now();
  let now = start;
  const data = fs.mkdtempSync(path.join(os.tmpdir(), 'zelvoria-'));
  const first = client({ data, now: () => new Date(now) });
  expect(await stages(first)).toEqual(['1.1', '2.2', '3.3', '3.4']);
  now = start + 4 * day;
  expect(await stages(first)).toEqual(['1.2', '2.3', '3.4', '3.4']);
  now = start + 40 * day;
  expect(await stages(client({ data, now: () => new Date(now) }))).toEqual(['1.1', '2.2', '3.3', '3.4']);
  fs.rmSync(data, { recursive: true });
});

it('lets the best of a survival round into the next one and names everybody else as fallen out', async () => {
  const {
    send,
    service: { db },
  } = client();
  const steps = challengeId('steps');
  const { lists } = await send('send_tournament_usr_list', haneul, steps, 2);
  const { lists: fallen } = await send('send_tournament_drop_list', haneul, steps, 2);
  const entered = db.all<{ round: number; acctid: number }>`select round, acctid from entry where clgidx = ${steps}`;
  const inRound = (round: number) => entered.filter((one) => one.round === round).map(({ acctid }) => acctid);
  expect(lists.map(({ acctid }) => acctid)).toEqual(expect.arrayContaining(inRound(2)));
  expect([...lists.map(({ acctid }) => acctid), ...fallen.map(([acctid]) => acctid)].sort()).toEqual(inRound(1).sort());
  const { lists: best } = await send('send_tournament_rank_list', haneul, steps, 0);
  expect(best.map((row) => row[8])).toEqual(inRound(2).map((_, k) => k + 1));
});

it('recommends entries page by page in one order for each seed', async () => {
  const { send } = client();
  const page = async (seed: number, from: number) =>
    RecoNextClgPostRow.fromJson((await send('send_recommend_clgpost_list2', seed, from, haneul)).lists).lists.map(
      ({ idx }) => idx,
    );
  const first = await page(120, 0);
  expect(await page(120, 0)).toEqual(first);
  expect((await page(120, 15)).filter((idx) => first.includes(idx))).toEqual([]);
  expect(await page(121, 0)).not.toEqual(first);
});
