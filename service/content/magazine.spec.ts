import { client } from '../client';
import { idOf } from '../people/demo/cast';

const [maya, jiho, yeoul] = ['maya', 'jiho', 'yeoul'].map(idOf);

it('counts likes and comments for everybody, and shows each reader their own like', async () => {
  const { send } = client();
  const numbers = async (reader: number) => {
    const { lists } = await send('send_magazine_list', reader);
    const [{ idx, likecnt, likeflg, commentcnt }] = lists;
    return { idx, likecnt, likeflg, commentcnt };
  };
  await send('send_magazine_like', { idx: 1, acctid: maya, type: 2 });
  const before = await numbers(0);
  for (const acctid of [maya, maya]) await send('send_magazine_like', { idx: 1, acctid, type: 1 });
  const said = { idx: 1, acctid: maya, comment: 'Where can I buy that notebook?', toidx: 0, toacctid: 0 };
  expect((await send('send_magazine_comment_create', said)).result).toBe(200);
  const after = { ...before, likecnt: Number(before.likecnt) + 1, commentcnt: Number(before.commentcnt) + 1 };
  expect([await numbers(maya), await numbers(0)]).toEqual([{ ...after, likeflg: 1 }, { ...after, likeflg: 0 }]);
  expect((await send('send_magazine_like', { idx: 99, acctid: maya, type: 1 })).result).toBe(404);
});

it('lets users talk about an article, and only who wrote something take it back', async () => {
  const { send } = client();
  const say = (acctid: number, toidx = 0) => send('send_magazine_comment_create', { idx: 2, acctid, comment: 'Bravo', toidx, toacctid: 0 });
  const { idx = 0 } = await say(maya);
  const reply = await say(jiho, idx);
  expect((await say(yeoul)).result).toBe(404);
  const remove = async (comment: number, acctid: number) => (await send('send_magazine_comment_delete', comment, acctid)).result;
  expect([await remove(idx, jiho), await remove(idx, maya), (await say(jiho, idx)).result]).toEqual([404, 200, 336]);
  const left = (await send('send_magazine_comment_list', 2, 0)).map((comment) => comment.idx);
  expect([left.includes(idx), left.includes(Number(reply.idx))]).toEqual([false, true]);
});
