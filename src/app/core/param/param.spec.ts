import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import type { Story } from '../story';
import { ParamProvider } from './param';

describe('ParamProvider', () => {
  const navigation = { navigateForward: vi.fn() };
  let param: ParamProvider;
  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [{ provide: NavController, useValue: navigation }] });
    param = TestBed.inject(ParamProvider);
  });

  it('hands a page its whole record before it goes there', () => {
    const record = { data: signal({ idx: 7 } as Story), prev_page: 'tab/home' };
    navigation.navigateForward.mockImplementationOnce(() => expect(param.post).toBe(record));
    void param.openPage('post', record, { animated: false });
    expect(navigation.navigateForward).toHaveBeenCalledWith('/post', { animated: false });
    // @ts-expect-error A story page cannot be opened without its story.
    void param.openPage('post', { prev_page: 'tab/home' });
  });

  it('opens a page once for a finger that taps twice', async () => {
    navigation.navigateForward.mockClear().mockResolvedValue(true);
    const tap = () => param.openPage('keyword/post', { flag: 1, prev: 'tab/commu' });
    expect(await Promise.all([tap(), tap()])).toEqual([true, false]);
    const url = vi.spyOn(TestBed.inject(Router), 'url', 'get').mockReturnValue('/keyword/post');
    expect(await tap()).toBe(false);
    url.mockReturnValue('/tab/commu'); // the person is back already
    expect(await tap()).toBe(true);
    url.mockReturnValue('/keyword/post');
    dispatchEvent(new Event('ionViewDidEnter'));
    await Promise.resolve();
    expect(await tap()).toBe(true);
    expect(navigation.navigateForward).toHaveBeenCalledTimes(3);
  });

  it("never lets a page's trouble reach who calls it", () => {
    const log = vi.spyOn(console, 'debug').mockReturnValue();
    param.callNotify();
    param.notify_callback = () => {
      throw new Error('gone');
    };
    param.callNotify();
    expect(log.mock.calls.map(([text]) => text)).toEqual(['notify_callback err', 'notify_callback err']);

    const calls = (param.notify_callback = vi.fn());
    param.callNotify();
    expect(calls).toHaveBeenCalledWith({ flag: true });
  });

  it('lets go of a closed page, but not of the one that has taken its place', () => {
    const [first, second] = [vi.fn(), vi.fn()];
    const leaves = param.fill({ notify_callback: first, mailbox_callback: first });
    param.fill({ notify_callback: second });
    leaves();
    expect([param.notify_callback, param.mailbox_callback]).toEqual([second, undefined]);
  });

  it.each([
    ['16.4.1', 16, 16],
    ['13', 13, 13],
    [undefined, 12, 6],
  ])('reads the version %s', (version, ios, android) => {
    param.setIosVer(version);
    param.setAndroidVer(version);
    expect([param.ios_ver, param.android_ver]).toEqual([ios, android]);
  });
});
