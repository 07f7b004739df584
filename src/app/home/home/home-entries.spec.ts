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
import type { Banner } from './home-banners';
import { HomeFeed } from './home-feed';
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
      { provide: Openers, useValue: { open: (kind: string, id: number) => note(`open ${kind}`)(id) } },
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

it('a banner opens an audition as its card does, once home can be used, and missions while there are some', () => {
  const banner = (type: number) => ({ type, url: '3' }) as Banner;
  entries().goHomeBanner(banner(17));
  expect(done).toEqual(['open audition 3', 'click_home_banner_audit', 'click_home_banner']);

  TestBed.resetTestingModule();
  entries({ missions: 0 }).goHomeBanner(banner(23));
  expect(done).toEqual(['click_home_banner_missi', 'click_home_banner']);

  TestBed.resetTestingModule();
  entries({ settled: false }).goAuditionHome({ idx: 1 });
  expect(done).toEqual([]);
});

it('an entry opens among those of its row', () => {
  const home = entries();
  home.goClgPostDetail(2, 1);
  const { chall } = TestBed.inject(ParamProvider);
  expect(chall).toMatchObject({ index: 1, flg: 2, prev: 'tab/home', challenge_data: { idx: 7 }, challenge_post_list: second() });
});
