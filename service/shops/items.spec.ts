import { orderState } from '@app/core/order';
import { client } from '../client';
import { idOf } from '../people/demo/cast';
import { itemId } from './demo/stock';

const [voicelab, haneul, maya] = ['voicelab', 'haneul', 'maya'].map(idOf);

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
    ...(await send('send_shop_list', 0)).lists, ...(await send('send_cashshop_list', 0)).lists,
  ];
  expect(left.length).toBeGreaterThan(0);
  expect([(await send('send_shop_info', haneul, point)).result, left.filter(({ hostid }) => hostid === voicelab)]).toEqual([404, []]);
});

it('takes reviews of those who have had an item, rewards one for each order, and lets only their writers delete them', async () => {
  const { send, service } = client();
  const review = { nicknm: '', comment: 'Now I can breathe', photo: 'a.jpg', rating: 9 };
  const write = (acctid: number) => send('send_cashshop_review_create', { ...review, acctid, idx: ware });
  const mails = async () => (await send('send_postbox_list', haneul, 0)).lists.filter(({ itemcnt }) => itemcnt === 50).length;
  expect([(await write(maya)).result, (await send('send_shop_review_create', { ...review, acctid: maya, idx: point })).result]).toEqual([404, 404]);

  const idx = Number((await write(haneul)).idx);
  expect((await send('send_notice_tab_list', voicelab)).lists[0]).toMatchObject({ tagtype: 89, tagid: ware });
  const read = async () => (await send('send_cashshop_review_list', 0, ware, 0))[0];
  expect(await read()).toMatchObject({ idx, nicknm: 'haneul.moves', comment: 'Now I can breathe', photo: 'a.jpg', rating: 5 });

  expect([(await send('send_shop_review_delete', maya, idx)).result, (await read()).idx]).toEqual([404, idx]);
  expect([(await send('send_shop_review_delete', haneul, idx)).result, (await read()).idx === idx]).toEqual([200, false]);
  expect([(await write(haneul)).result, await mails()]).toEqual([200, 1]);
  service.db.insert('shoporder', {
    place: 'cashshop', shopid: ware, acctid: haneul, orderstate: orderState.over, priceopt: '[]', createddate: '', updateddate: '',
  });
  expect([(await write(haneul)).result, await mails()]).toEqual([200, 2]);
  // One command deletes those of both shops, so no number may stand for two.
  expect((await send('send_shop_review_create', { ...review, acctid: haneul, idx: point })).idx).toBe(idx + 3);
});

it('takes questions of users and answers of the item’s host, and keeps private ones between the two', async () => {
  const { send } = client();
  const ask = { idx: point, acctid: haneul, nicknm: '', comment: 'May I bring a friend?', hideflg: 2, toacctid: 0, toidx: 0 };
  const toidx = Number((await send('send_shop_qna_create', ask)).idx);
  const answer = { ...ask, toidx, comment: 'Bring two' };
  expect([(await send('send_shop_qna_create', { ...answer, acctid: maya })).result, (await send('send_shop_qna_create', { ...answer, acctid: voicelab })).result])
    .toEqual([404, 200]);
  const reads = async (viewer: number) =>
    (await send('send_shop_qna_list', viewer, point, 0)).slice(-2).map(({ comment }) => comment);
  expect([await reads(haneul), await reads(voicelab), await reads(maya)]).toEqual([
    ['May I bring a friend?', 'Bring two'], ['May I bring a friend?', 'Bring two'], ['', ''],
  ]);
});
