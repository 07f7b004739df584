import { TestBed } from '@angular/core/testing';
import { HttpSendProvider } from '@app/core/api/http-send';
import { listTurn } from '@app/core/api/turns';
import { type Language, ParamProvider } from '@app/core/param/param';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { SponsorAds } from './sponsor-ads';

const setUp = (language: Language, lists: object[]) => {
  const channel = { send_ad_list: vi.fn(async (_: number) => ({ lists })), send_ad_view_click: vi.fn(async () => ({})) };
  const param = { inLanguage: <T>(korean: T, english: T) => (language === 'ko' ? korean : english) };
  TestBed.configureTestingModule({
    providers: [
      { provide: HttpSendProvider, useValue: channel },
      { provide: DatahelperProvider, useValue: { getMyAcctId: () => 7 } },
      { provide: ParamProvider, useValue: param },
    ],
  });
  return { channel, ads: TestBed.runInInjectionContext(() => new SponsorAds()) };
};
const load = async (ads: SponsorAds) => {
  ads.sendAdList();
  ads.sendAdList();
  await vi.advanceTimersByTimeAsync(10);
  ads.sendAdList();
  await vi.advanceTimersByTimeAsync(1000);
};

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

it.each<[Language, number[], number | undefined]>([
  ['ko', [3, 1], 1],
  ['ko', [4, 3], 4],
  ['ja', [2, 3], 3],
  ['en', [2], 2],
  ['en', [7], undefined],
  ['ko', [], undefined],
])('shows people who read %s, of the kinds %s, kind %s', async (language, kinds, shown) => {
  vi.spyOn(Math, 'random').mockReturnValue(0);
  const { ads, channel } = setUp(language, kinds.map((adtype, k) => ({ idx: k + 1, adtype, image: 'a.jpg,b.jpg', url: '' })));
  await load(ads);
  expect(channel.send_ad_list).toHaveBeenCalledTimes(kinds.length ? 1 : 2);
  const seen = ads.show();
  await vi.advanceTimersByTimeAsync(16_000);
  expect([ads.ad_data()?.adtype, await seen]).toEqual([shown, !!shown]);
});

it('counts sixteen seconds each time, and reports whether this very ad was tapped', async () => {
  vi.spyOn(window, 'open').mockReturnValue(null);
  const { ads, channel } = setUp('ko', [{ idx: 5, adtype: 1, image: 'a.jpg', url: 'https://sponsor.example/새 공연' }]);
  await load(ads);
  for (const taps of [1, 0]) {
    const seen = ads.show();
    const counts = [ads.ad_cnt()];
    for (let second = 1; second < 16; second++) {
      await vi.advanceTimersByTimeAsync(1000);
      counts.push(ads.ad_cnt());
    }
    if (taps) ads.doAdClick();
    expect([counts, ads.ad_ui()]).toEqual([[15, 15, 14, 13, 12, 11, 10, 9, 8, 7, 6, 5, 4, 3, 2, 1], true]);
    await vi.advanceTimersByTimeAsync(1000);
    expect([await seen, ads.ad_ui()]).toEqual([true, false]);
    ads.sendAdCheck();
    await vi.advanceTimersByTimeAsync(10);
  }
  expect(channel.send_ad_view_click.mock.calls).toEqual([[7, 5, 2], [7, 5, 1]]);
  expect(window.open).toHaveBeenCalledWith('https://sponsor.example/%EC%83%88%20%EA%B3%B5%EC%97%B0', '_blank', 'noopener');
});

it('has its ads before hidden pages go on loading', async () => {
  const { ads, channel } = setUp('en', []);
  const askedBefore = listTurn(() => false).then(() => channel.send_ad_list.mock.calls.length);
  ads.sendAdList();
  await vi.advanceTimersByTimeAsync(10);
  expect(await askedBefore).toBe(1);
});

it('lets nothing follow for whoever has left', async () => {
  const { ads } = setUp('en', [{ idx: 1, adtype: 3, image: 'a.jpg', url: '' }]);
  await load(ads);
  const seen = ads.show();
  ads.stop();
  await expect(seen).rejects.toMatchObject({ kind: 'left' });
  expect([ads.ad_ui(), vi.getTimerCount()]).toEqual([false, 0]);
});
