import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import { ChallengeRow, ClgPostRow, PostRow } from '@app/core/api/rows';
import { client } from './client';
import { idOf } from './demo/cast';
import { challengeId } from './demo/compete';
import { painter } from './demo/pictures/painter';

const [haneul, seoah, yeoul] = ['haneul', 'seoah', 'yeoul'].map(idOf);
const day = 86_400_000;

it('shows every story once over the pages, and nothing of blocked people or for others’ fans', async () => {
  const { send, service } = client();
  const newest = async (viewer: number) => {
    const all = [];
    for (let page = 0; ; page += 15) {
      const { lists } = await send('send_post_genre_list', '-1', viewer, page, 'GLOBAL');
      all.push(...PostRow.fromJson(lists).lists);
      if (lists.length < 15) return all;
    }
  };
  const stories = await newest(0);
  const { count } = service.db.get<{ count: number }>`select count(*) as count from story where hidden = 1`!;
  expect(new Set(stories.map(({ idx }) => idx)).size).toBe(count);

  const { idx } = service.db.get<{ idx: number }>`select idx from story where hidden = 2 and acctid = ${haneul}`!;
  const forFans = async (viewer: number) => [
    (await newest(viewer)).some((story) => story.idx === idx),
    (await send('send_comment_list', idx, viewer)).length > 0,
  ];
  await send('send_usr_scrap_usr', seoah, haneul, 'D');
  expect(await forFans(seoah)).toEqual([false, false]);
  await send('send_usr_scrap_usr', seoah, haneul, 'A');
  expect(await forFans(seoah)).toEqual([true, true]);

  await send('send_acct_block', seoah, haneul, 'usr', 'A');
  expect((await newest(seoah)).filter(({ acctid }) => acctid === haneul)).toEqual([]);
});

it('takes one like and one vote of each, comments while their thread is there, and changes by authors only', async () => {
  let now = new Date('2027-03-10T03:00:00Z');
  const { send, service: { db } } = client({ now: () => now });
  const poll = db.get<{ idx: number; acctid: number; enddate: string }>`
    select idx, acctid, enddate from story where posttype = 2 and hidden = 1 and enddate > '2027-03-10' order by idx`!;
  const { idx } = poll;
  const viewer = poll.acctid === seoah ? haneul : seoah;
  const seen = () => send('send_post_info', idx, viewer);
  db.run`delete from liked where place = 'story' and placeidx = ${idx}`;
  db.run`delete from vote where idx = ${idx}`;

  const like = (type: number) => send('send_post_like', { idx, acctid: viewer, type });
  await like(1);
  await like(1);
  expect(await seen()).toMatchObject({ like: 1, likeflg: 1 });
  await like(2);
  expect(await seen()).toMatchObject({ like: 0, likeflg: 0 });

  const vote = async (option: number) => (await send('send_post_vote', viewer, idx, option)).result;
  expect([await vote(9), await vote(2), await vote(1)]).toEqual([404, 200, 409]);
  expect(await seen()).toMatchObject({ voteflg: 2, votenum: expect.stringMatching(/^0,1/) });
  db.run`delete from vote where idx = ${idx}`;
  now = new Date(`${poll.enddate}T15:00:00Z`);
  expect(await vote(1)).toBe(404);

  const say = (toidx: number) => send('send_comment_create', { idx, acctid: viewer, comment: 'Again!', toidx, toacctid: haneul });
  const { idx: first } = (await say(0)) as { idx: number };
  expect((await say(first)).result).toBe(200);
  expect((await send('send_comment_delete', first, yeoul)).result).toBe(404);
  expect((await send('send_comment_delete', first, poll.acctid)).result).toBe(200);
  expect((await send('send_comment_delete', first, viewer)).result).toBe(200);
  expect((await say(first)).result).toBe(336);

  expect((await send('send_my_post_fixed', idx, viewer, 2)).result).toBe(404);
  expect((await send('send_post_delete', idx, viewer)).result).toBe(404);
  for (const phone of [1, 2]) {
    expect((await send('send_post_delete', idx, poll.acctid)).result, `on phone ${phone}`).toBe(200);
  }
  expect([(await seen()).result, (await send('send_comment_list', idx, 0)).length]).toEqual([404, 0]);
});

it('tells phone number and real name to their owner and to businesses only', async () => {
  const { send } = client();
  const seenBy = async (viewer: number) => (await send('send_profile_extra_usr', viewer, haneul, 'biz'))['phone'];
  expect([await seenBy(haneul), await seenBy(yeoul), await seenBy(seoah), await seenBy(0)]).toEqual([
    expect.any(String),
    expect.any(String),
    undefined,
    undefined,
  ]);
});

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

it('keeps an audition open until midnight in Seoul', async () => {
  const start = new Date('2027-03-10T03:00:00Z');
  let now = start;
  const { send } = client({ now: () => now });
  const open = async () => (await send('send_audition_type_list', '1', 0)).some((row) => row[5] === '2027-03-11');
  now = new Date('2027-03-11T14:59:59Z');
  expect(await open()).toBe(true);
  now = new Date('2027-03-11T15:00:00Z');
  expect(await open()).toBe(false);
});

it('can draw every picture that it names', async () => {
  const {
    service: { db },
  } = client();
  const used = db.all<{ folder: string; names: string }>`
    select 'profile-usr' as folder, avatar as names from account union select 'profile-usrx', photo from account
    union select 'post', photo from story union select 'clgpost', photo from entry union select 'clgpost', thumb from entry
    union select 'challenge', photo || ',' || photo_en from challenge union select 'audition', photo from audition
    union select 'banner', image || ',' || image_en from banner union select 'curation', image from curation
    union select 'magazine', thumb || ',' || image || ',' || image_en from article union select 'allnotice', image from notice
    union select 'highlight', imgdata from highlight union select 'notice', photo from biznotice`;
  const names = used.flatMap(({ folder, names }) =>
    names
      .split(',')
      .filter(Boolean)
      .map((name) => [folder, name] as const),
  );
  const missing = [];
  for (const [folder, name] of names) if (!(await painter(folder, name))) missing.push(`${folder}/${name}`);
  expect(missing).toEqual([]);
  expect(await painter('post', 'aZ81kd1767225600000.jpg')).toBeUndefined();
});

it('recommends entries page by page in one order for each seed', async () => {
  const { send } = client();
  const page = async (seed: number, from: number) =>
    ClgPostRow.fromJson((await send('send_recommend_clgpost_list2', seed, from, haneul)).lists).lists.map(
      ({ idx }) => idx,
    );
  const first = await page(120, 0);
  expect(await page(120, 0)).toEqual(first);
  expect((await page(120, 15)).filter((idx) => first.includes(idx))).toEqual([]);
  expect(await page(121, 0)).not.toEqual(first);
});
