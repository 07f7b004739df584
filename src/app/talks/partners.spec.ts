import { computed, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Finder } from '@app/common/openers/finder';
import { AppAssets } from '@app/core/static/app-assets';
import { Settings } from '@app/device/settings';
import { settingsOn } from '@app/device/settings.testing';
import { Hosted, type Person } from '@app/hosted/hosted';
import { TranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import { Partners } from './partners';

const nobodyYet = { nicknm: '' };
const ann = { nicknm: 'ann', face: 'ann.jpg' };
const offline = new Error('no network');

const finder = { user: vi.fn(), agency: vi.fn(), host: vi.fn() };
let disk: Map<string, string>;
let person$: Subject<Person | null>;

/** The app begins, with what the phone has kept. */
const start = () => {
  TestBed.resetTestingModule().configureTestingModule({
    providers: [
      { provide: Finder, useValue: finder },
      { provide: Settings, useValue: settingsOn(disk) },
      { provide: Hosted, useValue: { person$ } },
      { provide: TranslateService, useValue: { translate: () => signal('Deleted') } },
    ],
  });
  const partners = TestBed.inject(Partners);
  /** What a page shows of a stranger who has given themselves the emblem of an agency. */
  return (acctid = 1, isShown = () => true) =>
    computed(() => partners.of({ acctid, image: 'https://media/profile-biz/s/kumo.jpg' }, isShown));
};

beforeEach(() => {
  vi.useFakeTimers();
  disk = new Map();
  person$ = new Subject();
  for (const find of Object.values(finder)) find.mockReset().mockResolvedValue(undefined);
  finder.user.mockResolvedValue(signal({ nicknm: ann.nicknm, image: [ann.face] }));
});
afterEach(async () => {
  await vi.runAllTimersAsync();
  vi.useRealTimers();
});

it('names nobody until their account has come, which is asked for again after a failure', async () => {
  finder.agency.mockRejectedValueOnce(offline);
  const partner = start()();
  expect(partner()).toEqual(nobodyYet);
  await vi.advanceTimersByTimeAsync(1000);
  expect(partner()).toEqual(nobodyYet);
  await vi.advanceTimersByTimeAsync(3000);
  expect(partner()).toEqual(nobodyYet);
  await vi.advanceTimersByTimeAsync(100);
  expect(partner()).toEqual(ann);
});

it.each([['somebody', ann], ['that an account was deleted', { nicknm: 'Deleted', face: AppAssets.profile_dummy }]])('knows %s without a network, until the sign-out', async (_, known) => {
  if (known !== ann) finder.user.mockResolvedValue(undefined);
  start()()();
  await vi.advanceTimersByTimeAsync(100);

  for (const find of Object.values(finder)) find.mockRejectedValue(offline);
  const show = start();
  const partner = show();
  expect(partner()).toEqual(known);
  await vi.advanceTimersByTimeAsync(5000);
  expect(partner()).toEqual(known);
  disk.clear();
  person$.next(null);
  expect(show()()).toEqual(nobodyYet);
});

it('asks first for whom the page on screen shows', async () => {
  const show = start();
  let isList = true;
  for (const acctid of [1, 2, 3]) show(acctid, () => isList)();
  isList = false;
  show(3)();
  await vi.advanceTimersByTimeAsync(100);
  expect(finder.agency.mock.calls.flat()).toEqual([3, 1, 2]);
});
