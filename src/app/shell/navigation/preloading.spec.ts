import { TestBed } from '@angular/core/testing';
import { NavigationEnd, Router } from '@angular/router';
import { counted, lastCalls } from '@app/core/api/turns';
import { POPUPS } from '@app/core/ui/popups';
import { wait } from '@app/device/wait';
import { of, Subject } from 'rxjs';
import { routes } from '../routes';
import { Preloading } from './preloading';

describe('background loading of pages', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  const begin = () => {
    const events = new Subject<NavigationEnd>();
    const loaded: string[] = [];
    const sort = { load: async () => loaded.push('sort') };
    TestBed.configureTestingModule({
      providers: [{ provide: Router, useValue: { events } }, { provide: POPUPS, useValue: { sort } }],
    });
    const preloading = TestBed.inject(Preloading);
    const after = async (milliseconds: number) => {
      await vi.advanceTimersByTimeAsync(milliseconds);
      return loaded.join();
    };
    for (const path of ['config', 'chall/rank', 'post', 'tab', '**']) {
      const route = routes.find((known) => known.path === path)!;
      preloading.preload(route, () => of(loaded.push(path))).subscribe();
    }
    return { events, after };
  };

  it('leaves the line to the first page, then waits as long as each route says, and while nobody scrolls; popups come last', async () => {
    const { events, after } = begin();
    events.next(new NavigationEnd(1, '/landing', '/landing'));
    expect(await after(5000)).toBe('tab');
    events.next(new NavigationEnd(2, '/tab', '/tab/home'));
    expect(await after(1502)).toBe('tab,post');
    expect(await after(999)).toBe('tab,post,chall/rank');
    document.dispatchEvent(new Event('touchmove'));
    expect(await after(1000)).toBe('tab,post,chall/rank');
    expect(await after(1000)).toBe('tab,post,chall/rank,config,sort');
  });

  it('goes on when somebody signs out meanwhile', async () => {
    const { events, after } = begin();
    events.next(new NavigationEnd(1, '/tab', '/tab/home'));
    void counted(wait(5000));
    expect(await after(4000)).toBe('tab');
    void lastCalls();
    expect(await after(4000)).toBe('tab,post,chall/rank,config,sort');
  });
});
