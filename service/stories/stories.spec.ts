import { client } from '../client';
import { idOf } from '../people/demo/cast';

const [haneul, seoah, yeoul] = ['haneul', 'seoah', 'yeoul'].map(idOf);

it('shows every story once over the pages, and nothing of blocked people or for others’ fans', async () => {
  const { send, service } = client();
  const newest = async (viewer: number) => {
    const all = [];
    for (let page = 0; ; page += 15) {
      const { lists } = await send('send_post_genre_list', '-1', viewer, page, 'GLOBAL');
      all.push(...lists);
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

it('shows people the first story that they write among those of their country, though they haven’t said where they are from', async () => {
  const { send, service: { db } } = client();
  db.run`update account set country = 'na' where acctid = ${haneul}`;
  const { idx } = (await send('send_post_create', { acctid: haneul, content: 'Hello', hashtag: 'first' })) as { idx: number };
  expect((await send('send_post_genre_list', '-1', haneul, 0, 'KR')).lists[0].idx).toBe(idx);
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
