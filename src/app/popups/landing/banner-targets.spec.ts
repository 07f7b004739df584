import { TestBed } from '@angular/core/testing';
import { Openers } from '@app/common/openers/openers';
import { FcmProvider } from '@app/core/push/fcm';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import { NavController } from '@ionic/angular/nav-controller';
import { type BannerPlace, BannerTargets } from './banner-targets';

const said = (value: unknown) => (value as { from?: string }).from ?? value;

/** Opens a banner as a guest, and answers what was called and counted. */
const open = (place: BannerPlace, type: number, url: string) => {
  const calls: string[] = [];
  const noting = (known: object) =>
    new Proxy(known, {
      get: (_, name: string) => Reflect.get(known, name) ?? ((...values: unknown[]) => void calls.push([name, ...values.map(said)].join(' '))),
    });
  const datahelper = { getMyAcctId: () => 0, getMissionData: () => ({ active: 0 }) };
  TestBed.configureTestingModule({
    providers: [
      { provide: Openers, useValue: noting({}) },
      { provide: NavController, useValue: noting({}) },
      { provide: FcmProvider, useValue: { fireLog: (event: string) => calls.push(event) } },
      { provide: DatahelperProvider, useValue: datahelper },
      { provide: UtilHelper, useValue: { btnFeedback: () => undefined } },
    ],
  });
  const targets = TestBed.inject(BannerTargets);
  const target = targets.find(place, { type, url });
  if (target) targets.open(place, target, url);
  return calls;
};

it.each<[BannerPlace, number, string, string[]]>([
  ['home', 2, 'javascript:alert(1)', ['click_home_banner_guest_link']],
  ['home', 6, '12', ['open entries 12 tab/home', 'click_home_banner_guest_post']],
  ['chall', 2, '12', ['open entries 12 tab/home', 'click_chall_banner_guest_post']],
  ['chall', 3, '2', ['open recommended 2 tab/chall', 'click_chall_banner_guest_post']],
  ['chall', 22, '1', ['navigateForward /tab/spshop', 'click_chall_banner_guest_shop']],
  ['home', 24, '1', ['click_home_banner_guest_missi']],
  ['home', 1, 'https://a.kr', []],
  ['home', 6, 'X', []],
  ['home', 20, 'video', []],
])('a banner of %s with the type %i and the address %s', (place, type, url, expected) => {
  expect(open(place, type, url)).toEqual(expected);
});
