import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Gate } from '@app/common/gates/gate';
import { Openers } from '@app/common/openers/openers';
import type { Entry } from '@app/core/entry';
import { ParamProvider } from '@app/core/param/param';
import { FcmProvider } from '@app/core/push/fcm';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import { NavController } from '@ionic/angular/nav-controller';
import { HomeEntries } from './home-entries';
import { type Banner, HomeFeed } from './home-feed';
import { HomeSession } from './home-session';

const done: string[] = [];
const note = (name: string) => (what?: unknown) => {
  done.push(typeof what === 'object' ? name : `${name} ${what}`);
  return Promise.resolve(true);
};
const entry = (idx: number) => signal({ idx, clgidx: 7, clgtitle: 'Steps' } as Entry);
const [first, second] = [signal([entry(1), entry(2)]), signal([entry(2), entry(3)])];

/** Home of someone for whom everything has settled, unless `settled` says otherwise. */
const entries = ({ myacctid = 5, settled = true, missions = 1 } = {}) => {
  done.length = 0;
  TestBed.configureTestingModule({
    providers: [
      HomeEntries,
      { provide: HomeFeed, useValue: { clg_list1: first, clg_list2: second } },
      { provide: HomeSession, useValue: { launch: signal(settled) } },
      { provide: Gate, useValue: { member: () => true, user: () => true } },
      { provide: Openers, useValue: { openBanner: note('openBanner'), open: (kind: string, id: number) => note(`open ${kind}`)(id) } },
      { provide: NavController, useValue: { navigateForward: note('to') } },
      { provide: UtilHelper, useValue: { btnFeedback: () => undefined } },
      { provide: FcmProvider, useValue: { fireLog: (event: string) => done.push(event) } },
      { provide: DatahelperProvider, useValue: {
        getMyAcctId: () => myacctid, getMyName: () => 'maya', getCountryCode: () => 'KR', getMissionData: () => ({ active: missions }),
      } },
    ],
  });
  TestBed.inject(ParamProvider).tab_ui_didenter = settled;
  return TestBed.inject(HomeEntries);
};

describe('what a banner opens', () => {
  const banner = (type: number | string, url = '3') => ({ type, url }) as Banner;

  it.each([
    ['', ['openBanner', 'click_home_banner']],
    [1, ['openBanner', 'click_home_banner']],
    [20, ['openBanner', 'click_home_banner']],
    [14, ['to /tab/commu', 'click_home_banner_commu', 'click_home_banner']],
    [16, ['open challenge 3', 'click_home_banner_post', 'click_home_banner']],
    [18, ['to /util/notice', 'click_home_banner_notic', 'click_home_banner']],
    [27, ['open article 3', 'click_home_banner_magazine', 'click_home_banner']],
    [28, ['click_home_banner']],
  ])('type "%s"', (type, expected) => {
    entries().goHomeBanner(banner(type));
    expect(done).toEqual(expected);
  });

  it('keeps missions closed while there are none', () => {
    entries({ missions: 0 }).goHomeBanner(banner(23));
    expect(done).toEqual(['click_home_banner_missi', 'click_home_banner']);
  });

  it('waits for the tab bar, except for what is shown in full; a guest is counted apart', () => {
    const home = entries({ settled: false, myacctid: 0 });
    home.goHomeBanner(banner(14));
    home.goAuditionHome({ idx: 1 });
    expect(done).toEqual([]);
    home.goHomeBanner(banner(2));
    expect(done).toEqual(['openBanner', 'click_home_banner_guest']);
  });
});

it('an entry opens among those of its row', () => {
  const home = entries();
  home.goClgPostDetail(2, 1);
  const { chall } = TestBed.inject(ParamProvider);
  expect(chall).toMatchObject({ index: 1, flg: 2, prev: 'tab/home', challenge_data: { idx: 7 }, challenge_post_list: second() });
});
