import type { Kind } from '@app/common/openers/things';
import { kindOf } from '@app/talks/notify/kinds';
import { client } from '../client';

const { send, service } = client();

/** Asks for what a notification opens, as the app does for whoever reads it. */
const found: Partial<Record<Kind, (acctid: number, idx: number) => Promise<{ result?: number }>>> = {
  story: (acctid, idx) => send('send_post_info', idx, acctid),
  entry: (acctid, idx) => send('send_clg_post_info', idx, acctid),
  audition: (acctid, idx) => send('send_audition_info', idx, acctid, 'usr'),
  agency: (acctid, idx) => send('send_profile_account_biz', acctid, idx, 'usr'),
  shopItem: (acctid, idx) => send('send_shop_info', acctid, idx),
  storeItem: (acctid, idx) => send('send_cashshop_info', acctid, idx),
  challenge: async (acctid, idx) =>
    among((await send('send_challenge_list', acctid, 'GLOBAL')).lists, idx),
  article: async (acctid, idx) => among((await send('send_magazine_list', acctid)).lists, idx),
};
const among = (all: { idx: number }[], idx: number) => ({ result: all.some((one) => one.idx === idx) ? 200 : 404 });

it('tells the demo community of all that can happen, and each notification opens something that is there', async () => {
  const told = service.db.all<{ tagtype: number; tagid: number; acctid: number }>`
    select tagtype, tagid, max(acctid) as acctid from notification group by tagtype, tagid`;
  expect(new Set(told.map(({ tagtype }) => tagtype)).size).toBe(44);

  const nowhere: typeof told = [];
  for (const notice of told) {
    const { opens } = kindOf(notice.tagtype)!;
    const answer = opens && (await found[opens]!(notice.acctid, notice.tagid));
    if (answer && answer.result !== 200) nowhere.push(notice);
  }
  expect(nowhere).toEqual([]);
});
