import { TestBed } from '@angular/core/testing';
import { ParamProvider } from '@app/core/param/param';
import type { Banner } from '@app/core/param/records/popups';
import { FcmProvider } from '@app/core/push/fcm';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import { NavController } from '@ionic/angular/nav-controller';
import { Openers } from '../openers/openers';
import { BannerTargets, type ShownPlace } from './banner-targets';

const done: string[] = [];
const said = (value: unknown) => (value as { from?: string }).from ?? value;
/** Notes every call of a method with what it was called with. */
const noting = new Proxy({}, {
  get: (_, name: string) => (...values: unknown[]) => {
    done.push([name, ...values.map(said).filter((value) => typeof value !== 'object')].join(' '));
    return Promise.resolve(false);
  },
});

const targets = ({ myacctid = 0, settled = true, missions = 0 } = {}) => {
  done.length = 0;
  const datahelper = { getMyAcctId: () => myacctid, getMissionData: () => ({ active: missions }) };
  TestBed.configureTestingModule({
    providers: [
      { provide: Openers, useValue: noting },
      { provide: NavController, useValue: noting },
      { provide: FcmProvider, useValue: { fireLog: (event: string) => done.push(event) } },
      { provide: DatahelperProvider, useValue: datahelper },
      { provide: UtilHelper, useValue: { btnFeedback: () => undefined } },
    ],
  });
  TestBed.inject(ParamProvider).tab_ui_didenter = settled;
  return TestBed.inject(BannerTargets);
};
const banner = (type: number | string, url = '2') => ({ type, url }) as Banner;

describe('a tapped banner', () => {
  it.each([
    ['home', '', ['openBanner 1', 'click_home_banner']],
    ['home', 20, ['openBanner 1', 'click_home_banner']],
    ['home', 14, ['navigateForward /tab/commu', 'click_home_banner_commu', 'click_home_banner']],
    ['home', 16, ['open challenge 2 tab/home', 'click_home_banner_post', 'click_home_banner']],
    ['home', 27, ['open article 2 util/magazine', 'click_home_banner_magazine', 'click_home_banner']],
    ['home', 28, ['click_home_banner']],
    ['chall', 1, ['openBanner 3', 'click_challenge_banner']],
    ['chall', 13, ['open recommended 2 tab/chall', 'click_chall_banner_post', 'click_challenge_banner']],
    ['chall', 21, ['navigateForward /tab/spshop', 'click_chall_banner_shop', 'click_challenge_banner']],
    ['chall', 29, ['click_challenge_banner']],
    ['shop', 29, ['openBanner 3', 'click_challenge_banner']],
    ['shop', 21, ['navigateForward /spshop2', 'click_shop_banner_shop', 'click_shop_banner']],
    ['shop', 28, ['open storeItem 2 tab/cashshop', 'click_shop_banner_cashshop', 'click_shop_banner']],
  ] as const)('of %s with the type "%s"', (tab, type, expected) => {
    targets({ myacctid: 5 }).tap(tab, banner(type));
    expect(done).toEqual(expected);
  });

  it('waits for the tab bar, except for what is shown in full; a guest is counted apart', () => {
    const waiting = targets({ settled: false });
    waiting.tap('home', banner(14));
    expect(done).toEqual([]);
    waiting.tap('home', banner(2));
    expect(done).toEqual(['openBanner 1', 'click_home_banner_guest']);
  });

  it('opens missions while there are some, and only the kinds of entries that are recommended', () => {
    targets({ missions: 1 }).tap('chall', banner(23));
    expect(done[0]).toBe('navigateForward /mission-list');
    TestBed.resetTestingModule();
    targets().tap('chall', banner(13, '3'));
    expect(done).toEqual(['click_chall_banner_guest_post', 'click_challenge_banner_guest']);
  });
});

it.each<[ShownPlace, number, string, string[]]>([
  ['home', 2, 'javascript:alert(1)', ['click_home_banner_guest_link']],
  ['home', 6, '12', ['open entries 12 tab/home', 'click_home_banner_guest_post']],
  ['chall', 2, '12', ['open entries 12 tab/home', 'click_chall_banner_guest_post']],
  ['chall', 3, '2', ['open recommended 2 tab/chall', 'click_chall_banner_guest_post']],
  ['chall', 22, '1', ['navigateForward /tab/spshop', 'click_chall_banner_guest_shop']],
  ['home', 24, '1', ['click_home_banner_guest_missi']],
  ['home', 1, 'https://a.kr', []],
  ['home', 6, 'X', []],
  ['home', 20, 'video', []],
])('behind a banner of %s with the type %i and the address %s', (place, type, url, expected) => {
  const found = targets();
  const target = found.behind(place, banner(type, url));
  if (target) found.open(place, target, url);
  expect(done).toEqual(expected);
});
