import { counted } from '@app/core/api/turns';
import { vi } from 'vitest';
import { hasJustFailed } from './loading';
import { OffsetFeed } from './offset-feed';

const source = Array.from({ length: 40 }, (_, k) => ({ idx: k + 1 }));
const key = (row: { idx: number }) => row.idx;
const page = (offset: number) => Promise.resolve(source.slice(offset, offset + 15));
const shown = (feed: OffsetFeed<{ idx: number }>) => feed.rows().map(key);

describe('an offset feed', () => {
  it('shows every row once, whatever it leaves out and whatever the person adds or removes', async () => {
    const feed = new OffsetFeed({ load: page, key, keep: ({ idx }) => idx % 10 !== 0 });
    await feed.restart();
    source.splice(3, 1); // the person deletes row 4
    feed.remove(4);
    await feed.more();
    await feed.more();
    expect(feed.state()).toBe('ended');
    expect(shown(feed)).toEqual(source.map(key).filter((idx) => idx % 10));
    source.splice(3, 0, { idx: 4 });
  });

  it('goes on when nothing of a page is shown, and stops past its cap', async () => {
    const feed = new OffsetFeed({ load: page, key, keep: ({ idx }) => idx > 15, cap: 20 });
    await feed.restart();
    expect(shown(feed)).toEqual(source.slice(15, 30).map(key));
    expect(feed.state()).toBe('ended');
  });

  it('leaves nothing out after rows that come again', async () => {
    const collected = { idx: 3 };
    let isGone = false;
    const waiting = () => source.filter(({ idx }) => !isGone || idx !== collected.idx);
    // Its collecting is still under way when the second page is asked for.
    const load = async (offset: number) => waiting().slice(offset && offset - 1).slice(0, 15);
    const feed = new OffsetFeed({ load, key });
    await feed.restart();
    await feed.more();
    isGone = true;
    await feed.more();
    expect(shown(feed)).toEqual(source.map(key));
  });

  it('goes on when others have added a whole page meanwhile', async () => {
    let rows = [...source];
    const feed = new OffsetFeed({ load: async (offset) => rows.slice(offset, offset + 15), key });
    await feed.restart();
    rows = [...rows.slice(0, 15).map(({ idx }) => ({ idx: idx + 100 })), ...rows];
    while (feed.state() === 'idle') await feed.more();
    expect(shown(feed)).toEqual(source.map(key));
  });

  it('ends where each page is the first one', async () => {
    const feed = new OffsetFeed({ load: () => page(0), key });
    await feed.restart();
    await feed.more();
    expect([feed.state(), shown(feed).length]).toEqual(['ended', 15]);
  });

  type Rows = { idx: number }[];
  type Change = (rows: Rows, feed: OffsetFeed<{ idx: number }>) => unknown;
  const remove = (idx: number): Change => (rows, feed) => {
    rows.splice(rows.findIndex((row) => row.idx === idx), 1);
    feed.remove(idx);
  };
  const add = (idx: number): Change => (rows, feed) => {
    rows.unshift({ idx });
    feed.add({ idx });
  };
  const changes: [what: string, change: Change][] = [
    ['a row is deleted', remove(3)],
    ['a row is deleted that was still to come', remove(20)],
    ['a row is added', add(99)],
    ['a row is added and deleted', (...list) => [add(99), remove(99)].forEach((change) => change(...list))],
    ['a row moves to the top', (...list) => [remove(3), add(3)].forEach((change) => change(...list))],
  ];
  /** While it loads anew or goes on; and whether the reply knows of the change. */
  const moments = (['restart', 'more'] as const).flatMap((load) => [true, false].map((isKnown) => ({ load, isKnown })));

  it.each(changes)('shows what is there when %s while it loads', async (_, change) => {
    for (const { load, isKnown } of moments) {
      const rows = [...source];
      const meanwhile: Change[] = [];
      const feed = new OffsetFeed<{ idx: number }>({
        load: async (offset) => {
          const before = rows.slice(offset, offset + 15);
          meanwhile.pop()?.(rows, feed);
          return isKnown ? rows.slice(offset, offset + 15) : before;
        },
        key,
      });
      await feed.restart();
      meanwhile.push(change);
      await feed[load]();
      while (feed.state() === 'idle') await feed.more();
      expect(shown(feed), `${load}, ${isKnown}`).toEqual(rows.map(key));
    }
  });

  it('keeps its rows until the new ones are there, but not for another list', async () => {
    const feed = new OffsetFeed({ load: page, key });
    await feed.restart('hot');
    const again = feed.restart('hot');
    expect(shown(feed)).toHaveLength(15);
    const other = feed.restart('new');
    expect(shown(feed)).toEqual([]);
    await Promise.all([again, other]);
  });

  it('drops the late reply from before a restart, and never loads twice at a time', async () => {
    const replies: ((rows: { idx: number }[]) => void)[] = [];
    const feed = new OffsetFeed<{ idx: number }>({ load: () => new Promise((resolve) => replies.push(resolve)), key });
    const runs = [feed.restart()];
    await vi.waitFor(() => expect(replies).toHaveLength(1));
    runs.push(feed.restart(), feed.restart());
    replies[0]([{ idx: 1 }]);
    await vi.waitFor(() => expect(replies).toHaveLength(2));
    expect(shown(feed)).toEqual([]);
    replies[1]([{ idx: 2 }]);
    await Promise.all(runs);
    expect([shown(feed), replies.length]).toEqual([[2], 2]);
  });

  it('takes turns with the lists of other pages, so that what a person taps finds room in the channel', async () => {
    const events: string[] = [];
    const call = async (name: string) => {
      events.push(name);
      await new Promise((resolve) => setTimeout(resolve));
      events.push(`${name} answered`);
      return [];
    };
    const tap = counted(call('tap'));
    const feeds = ['mine', 'new'].map((name) => new OffsetFeed({ load: () => counted(call(name)), key }).more());
    await Promise.all([tap, ...feeds]);
    expect(events).toEqual(['tap', 'mine', 'new'].flatMap((name) => [name, `${name} answered`]));
  });

  it('keeps what it has after a failure and goes on from there', async () => {
    let broken = false;
    const feed = new OffsetFeed({ load: (at) => (broken ? Promise.reject(new Error()) : page(at)), key });
    await feed.restart();
    broken = true;
    await feed.more();
    expect([feed.state(), feed.rows().length]).toEqual(['failed', 15]);
    broken = false;
    await feed.more();
    expect(feed.rows()).toHaveLength(30);
    // Whoever pulls reads on below. What has to begin anew does so, as soon as it can.
    for (const [begin, length] of [['refresh', 40], ['restart', 15]] as const) {
      broken = true;
      await feed[begin]();
      broken = false;
      await feed.more();
      expect(feed.rows()).toHaveLength(length);
    }
  });

  it('has just failed for whoever was there, and not for whoever comes then', async () => {
    await new OffsetFeed({ load: () => Promise.reject(new Error()), key }).more();
    const { pathname } = location;
    const seen = [hasJustFailed()];
    history.replaceState(null, '', '/tab/commu');
    seen.push(hasJustFailed());
    history.replaceState(null, '', pathname);
    expect(seen).toEqual([true, false]);
  });
});
