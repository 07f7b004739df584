import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import { client } from '../client';
import { idOf } from '../people/demo/cast';
import { challengeId } from './demo/compete';
import type { ContestKey } from './demo/contests';

const haneul = idOf('haneul');
const day = 86_400_000;

/** Round and stage of each survival challenge. */
const stages = async ({ send }: ReturnType<typeof client>) => {
  return (await send('send_challenge_list', haneul, 'KR')).lists.filter(({ clgtype }) => clgtype === 2)
    .map(({ tround, tstate }) => `${tround}.${tstate}`)
    .sort();
};

it('has a survival challenge in each stage, moves them on by their dates, and again after a long pause', async () => {
  const start = Date.now();
  let now = start;
  const data = fs.mkdtempSync(path.join(os.tmpdir(), 'zelvoria-'));
  const first = client({ data, now: () => new Date(now) });
  expect(await stages(first)).toEqual(['1.1', '1.1', '2.2', '3.3', '3.4']);
  now = start + 4 * day;
  expect(await stages(first)).toEqual(['1.2', '1.4', '2.3', '3.4', '3.4']);
  now = start + 40 * day;
  expect(await stages(client({ data, now: () => new Date(now) }))).toEqual(['1.1', '1.1', '2.2', '3.3', '3.4']);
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
  expect([...lists.map(({ acctid }) => acctid), ...fallen.map(({ acctid }) => acctid)].sort()).toEqual(inRound(1).sort());
  const { lists: best } = await send('send_tournament_rank_list', haneul, steps, 0);
  expect(best.map(({ rank }) => rank)).toEqual(inRound(2).map((_, k) => k + 1));
});

it('recommends on home what can be picked now', async () => {
  const { send } = client();
  const { lists } = await send('send_recommend_clgpost_list', 100, haneul);
  const picked = await Promise.all(lists.map(({ idx }) => send('send_clg_post_like', { idx, acctid: haneul, type: 1 })));
  expect(new Set(picked.map(({ result }) => result))).toEqual(new Set([200]));
});

it('recommends entries page by page in one order for each seed', async () => {
  const { send } = client();
  const page = async (seed: number, from: number) =>
    (await send('send_recommend_clgpost_list2', seed, from, haneul)).lists.map(
      ({ idx }) => idx,
    );
  const first = await page(120, 0);
  expect(await page(120, 0)).toEqual(first);
  expect((await page(120, 15)).filter((idx) => first.includes(idx))).toEqual([]);
  expect(await page(121, 0)).not.toEqual(first);
});

const entry = { content: 'Here I am', photo: 'a1.jpg,b2.jpg', playtm: 0, thumb: '' };

it('takes an entry from approved performers, while the challenge is open, in the media that it asks for', async () => {
  const { send } = client();
  const enter = async (who: string, challenge: ContestKey, changes = {}) =>
    (await send('send_clg_post_create', { ...entry, idx: challengeId(challenge), acctid: idOf(who), ...changes })).result;
  expect(await enter('haneul', 'hello')).toBe(200);
  expect([
    await enter('byeolbam', 'hello'), await enter('yeoul', 'hello'), await enter('haneul', 'firstline'),
    await enter('haneul', 'room'), await enter('haneul', 'eight'), await enter('haneul', 'hello', { content: ' ' }),
    await enter('haneul', 'steps'),
  ]).toEqual([403, 403, 366, 366, 400, 400, 344]);
});

it('turns a survival round from uploading to voting and counting, and keeps entries as they are from then on', async () => {
  const start = Date.now();
  let minutes = 0;
  const { send } = client({ now: () => new Date(start + minutes * 60_000) });
  const sprint = challengeId('sprint');
  const [doyun, yuki] = ['doyun', 'yuki'].map(idOf);
  const enter = () => send('send_clg_post_create', { ...entry, idx: sprint, acctid: doyun });
  const standing = async () => {
    const { tstate, tournament } = await send('send_challenge_info', doyun, sprint);
    return [tstate, tournament?.['uploadflg']];
  };
  const idx = Number((await enter())['idx']);
  const pick = async () => (await send('send_clg_post_like', { idx, acctid: yuki, type: 1 })).result;
  const change = async (who: number) => (await send('send_clg_post_modify', { idx, acctid: who, thumb: '' })).result;
  const remove = async () => (await send('send_clg_post_delete', idx, doyun)).result;
  expect([await standing(), (await enter()).result, await pick(), await change(doyun), await change(yuki)]).toEqual([
    [1, 2], 344, 346, 200, 404,
  ]);
  minutes = 4;
  expect([await standing(), await pick(), await pick(), await change(doyun), await remove()]).toEqual([[2, 2], 200, 200, 347, 343]);
  expect(await send('send_clg_post_info', idx, yuki)).toMatchObject({ like: 1, likeflg: 1, clgidx: sprint });
  minutes = 8.5;
  expect(await pick()).toBe(346);
  await expect(send('send_tournament_rank_list', yuki, sprint, 0)).rejects.toThrow('345');
  minutes = 10;
  expect((await send('send_tournament_rank_list', yuki, sprint, 0)).lists.length).toBeGreaterThan(1);
});
