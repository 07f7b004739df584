import { of } from 'rxjs';
import { routes } from '../routes';
import { Preloading } from './preloading';

describe('background loading of pages', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  it('waits as long as each route says', () => {
    const loaded: string[] = [];
    const preloading = new Preloading();
    for (const path of ['post', 'chall/rank', 'config', '**']) {
      const route = routes.find((known) => known.path === path)!;
      preloading.preload(route, () => of(loaded.push(path))).subscribe();
    }
    expect(loaded).toEqual(['post']);
    vi.advanceTimersByTime(1000);
    expect(loaded).toEqual(['post', 'chall/rank']);
    vi.advanceTimersByTime(1000);
    expect(loaded).toEqual(['post', 'chall/rank', 'config']);
  });
});
