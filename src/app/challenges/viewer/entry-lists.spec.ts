import { TestBed } from '@angular/core/testing';
import { HttpSendProvider } from '@app/core/api/http-send';
import { ParamProvider } from '@app/core/param/param';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { EntryLists, inTiers } from './entry-lists';

const blocked = 13;
/** Number 3 has a file that nothing can show. */
const rows = Array.from({ length: 40 }, (_, k) => ({ idx: k + 1, acctid: k + 1, photo: k === 2 ? 'voice' : `${k}.jpg`, like: 0, reply: 0 }));

const open = () => {
  const asked: unknown[][] = [];
  const send = (...values: unknown[]) => {
    asked.push(values);
    const page = Number(values[2]);
    return Promise.resolve({ lists: rows.slice(page, page + 15) });
  };
  const rank = async () => ({ lists: rows });
  TestBed.configureTestingModule({
    providers: [
      { provide: HttpSendProvider, useValue: { send_clg_post_list: send, send_clg_post_rank_list: rank } },
      { provide: DatahelperProvider, useValue: { getMyAcctId: () => 5, getAcctBlock: () => [blocked], getContentCountry: () => 'KR' } },
    ],
  });
  return { lists: TestBed.inject(EntryLists), param: TestBed.inject(ParamProvider), asked };
};
const sorted = (numbers: number[]) => numbers.toSorted((a, b) => a - b);

it('pages of the latest entries follow each other, each in an order of its own, in the scope that holds when they are asked for', async () => {
  const { lists, param, asked } = open();
  const latest = lists.latest(7);
  await latest.more();
  param.local_toggle.set(1);
  await latest.more();
  const shown = latest.rows().map((entry) => entry().idx);
  expect(asked).toEqual([[7, 5, 0, 'GLOBAL'], [7, 5, 15, 'KR']]);
  expect(sorted(shown.slice(0, 13))).toEqual([1, 2, 4, 5, 6, 7, 8, 9, 10, 11, 12, 14, 15]);
  expect(sorted(shown.slice(13))).toEqual(rows.slice(15, 30).map(({ idx }) => idx));
});

it('the best fifteen that can be shown stand before the next fifteen', async () => {
  const { lists } = open();
  const hot = lists.hot(7, inTiers);
  await hot.more();
  const shown = hot.rows().map((entry) => entry().idx);
  expect(sorted(shown.slice(0, 15)).at(-1)).toBe(17);
  expect(sorted(shown.slice(15, 30)).at(-1)).toBe(32);
  expect([shown.length, hot.state()]).toEqual([38, 'ended']);
});
