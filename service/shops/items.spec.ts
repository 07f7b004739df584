import { AuditionQnaRow, CashShopReviewRow, CashShopRow, NoticeTabRow, ShopReviewRow, ShopRow } from '@app/core/api/rows';
import { client } from '../client';
import { idOf } from '../people/demo/cast';
import { itemId } from './demo/stock';

const [voicelab, haneul, doyun] = ['voicelab', 'haneul', 'doyun'].map(idOf);

/** Two items of one host, in the points shop and in the store. */
const [point, ware] = ['range', 'lesson'].map(itemId);

it('shows items with their options; each shop keeps its own, and those of a host who leaves are gone', async () => {
  const { send } = client();
  const { priceopt, price } = await send('send_shop_info', haneul, point);
  expect(priceopt![0]).toEqual([1, expect.any(String), price, 0]);
  expect(await send('send_cashshop_info', haneul, ware)).toMatchObject({ shoptype: 1, reserve: expect.stringMatching(/^mon:\d\d:00-\d\d:00,.*,sun:x$/) });
  expect((await send('send_shop_info', haneul, ware)).result).toBe(404);

  await send('send_delete_account_host', voicelab, '');
  const left = [
    ...ShopRow.fromJson((await send('send_shop_list', 0)).lists).lists, ...CashShopRow.fromJson((await send('send_cashshop_list', 0)).lists).lists,
  ];
  expect(left.length).toBeGreaterThan(0);
  expect([(await send('send_shop_info', haneul, point)).result, left.filter(({ hostid }) => hostid === voicelab)]).toEqual([404, []]);
});

it('counts reviews in both shops with the same numbers, and lets only their writers delete them', async () => {
  const { send } = client();
  const review = { acctid: haneul, nicknm: '', comment: 'Now I can breathe', photo: 'a.jpg' };
  const points = Number((await send('send_shop_review_create', { ...review, idx: point })).idx);
  const store = Number((await send('send_cashshop_review_create', { ...review, idx: ware, rating: 9 })).idx);
  expect(store).toBeGreaterThan(points);
  expect(NoticeTabRow.fromJson((await send('send_notice_tab_list', voicelab)).lists).lists[0]).toMatchObject({ tagtype: 89, tagid: ware });
  const [first] = CashShopReviewRow.fromJson(await send('send_cashshop_review_list', 0, ware, 0)).lists;
  expect(first).toMatchObject({ idx: store, nicknm: 'haneul.moves', comment: 'Now I can breathe', photo: 'a.jpg', rating: 5 });

  const read = async () => ShopReviewRow.fromJson(await send('send_shop_review_list', 0, point, 0)).lists.some(({ idx }) => idx === points);
  expect([(await send('send_shop_review_delete', doyun, points)).result, await read()]).toEqual([404, true]);
  expect([(await send('send_shop_review_delete', haneul, points)).result, await read()]).toEqual([200, false]);
});

it('takes questions of users and answers of the item’s host, and keeps private ones between the two', async () => {
  const { send } = client();
  const ask = { idx: point, acctid: haneul, nicknm: '', comment: 'May I bring a friend?', hideflg: 2, toacctid: 0, toidx: 0 };
  const toidx = Number((await send('send_shop_qna_create', ask)).idx);
  const answer = { ...ask, toidx, comment: 'Bring two' };
  expect([(await send('send_shop_qna_create', { ...answer, acctid: doyun })).result, (await send('send_shop_qna_create', { ...answer, acctid: voicelab })).result])
    .toEqual([404, 200]);
  const reads = async (viewer: number) =>
    AuditionQnaRow.fromJson(await send('send_shop_qna_list', viewer, point, 0)).lists.slice(-2).map(({ comment }) => comment);
  expect([await reads(haneul), await reads(voicelab), await reads(doyun)]).toEqual([
    ['May I bring a friend?', 'Bring two'], ['May I bring a friend?', 'Bring two'], ['', ''],
  ]);
});
