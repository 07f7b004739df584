import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { OffsetFeed } from '@app/common/lists/offset-feed';
import { Entries } from '@app/common/records/entries';
import type { Entry } from '@app/core/entry';
import type { Live } from '@app/core/live';
import { type EntryList, Lineup } from './lineup';

const all = Array.from({ length: 60 }, (_, k) => signal({ idx: k + 1 } as Entry));
const from = (first: number, last: number) => all.slice(first - 1, last);
const blocked = signal(0);

const key = (entry: Live<Entry>) => entry().idx;

/** A list of entries that comes in pages of fifteen; `loads` notes from where each page began. */
const list = (entries: readonly Live<Entry>[], loads: number[] = []): EntryList =>
  new OffsetFeed({
    load: async (offset) => {
      loads.push(offset);
      return entries.slice(offset, offset + 15);
    },
    key,
    keep: (entry) => entry().idx !== blocked(),
  });

const held = (entries: readonly Live<Entry>[]) => {
  const feed = new OffsetFeed<Live<Entry>>({ load: async () => [], key, pageSize: Infinity });
  feed.startWith(entries);
  return feed;
};

const open = () => {
  TestBed.configureTestingModule({ providers: [Lineup] });
  return TestBed.inject(Lineup);
};
const shown = (lineup: Lineup) => lineup.entries().map(key);
const numbers = (first: number, last: number) => from(first, last).map(key);

/** Lets the line-up see where the person is, and fetch what it needs. */
const settle = async (lineup: Lineup) => {
  TestBed.tick();
  await vi.waitFor(() => expect(lineup.state()).not.toBe('loading'));
  TestBed.tick();
};

describe('the entries that a viewer walks through', () => {
  it('come page by page as their end comes near, then those of the next list, each once', async () => {
    const lineup = open();
    const loads: number[] = [];
    lineup.start(held(from(1, 12)), () => list(from(10, 40), loads));
    await settle(lineup);
    expect(loads).toEqual([]);

    lineup.at.set(9);
    await settle(lineup);
    expect(shown(lineup)).toEqual(numbers(1, 24));
    for (let k = 10; k < 40; k++) {
      lineup.at.set(k);
      await settle(lineup);
    }
    expect(shown(lineup)).toEqual(numbers(1, 40));
    expect(loads).toEqual([0, 15, 30]);
    expect(lineup.open()).toBe(false);
  });

  it('stay where they are when one before them goes, and close up when the one on the screen does', async () => {
    const lineup = open();
    lineup.start(list(from(1, 15)));
    await settle(lineup);
    lineup.at.set(5);
    TestBed.inject(Entries).deleted.next(2);
    expect(lineup.entry()!().idx).toBe(6);
    blocked.set(6);
    expect(lineup.entry()!().idx).toBe(7);
    blocked.set(0);
  });

  it('lead back to the last one when nothing follows after all', async () => {
    const lineup = open();
    let reply: ((rows: readonly Live<Entry>[]) => void) | undefined;
    const late: EntryList = new OffsetFeed({ load: () => new Promise((resolve) => (reply = resolve)), key });
    lineup.start(held(from(1, 3)), () => late);
    TestBed.tick();
    await vi.waitFor(() => expect(late.state()).toBe('loading'));
    lineup.at.set(3); // where the next one will stand
    expect(lineup.entry()).toBeUndefined();
    await vi.waitFor(() => expect(reply).toBeDefined());
    reply!([]);
    await settle(lineup);
    expect(lineup.entry()!().idx).toBe(3);
  });

  it('wait for another try when the network fails, and forget a list that was left', async () => {
    const lineup = open();
    let fails = true;
    const weak: EntryList = new OffsetFeed({
      load: async () => {
        if (fails) throw new Error('away');
        return from(1, 3);
      },
      key,
    });
    lineup.start(weak);
    await settle(lineup);
    expect([lineup.state(), lineup.empty()]).toEqual(['failed', false]);
    fails = false;
    await lineup.more();
    expect(shown(lineup)).toEqual([1, 2, 3]);

    const never: EntryList = new OffsetFeed({ load: () => new Promise(() => undefined), key });
    lineup.start(never);
    TestBed.tick();
    lineup.start(held(from(20, 22)));
    expect([shown(lineup), lineup.at()]).toEqual([[20, 21, 22], 0]);
  });
});
