import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { OffsetFeed } from '@app/common/lists/offset-feed';
import { Finder } from '@app/common/openers/finder';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { Entry } from '@app/core/entry';
import type { Live } from '@app/core/live';
import { type EntryViewer, modes } from '@app/core/param/records/challenges';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import { survivalPlace } from './header/place';
import { EntryLists } from './entry-lists';
import { Lineup } from './lineup';
import { Showing } from './showing';

const plain = { idx: 1, title: 'Steps', clgtype: 1, type: 2 };
const survival = { idx: 2, title: 'Verse', clgtype: 2, type: 1, tround: 1, tstate: 1 };
const entry = (idx: number, clgidx?: number, clgtitle?: string) => signal({ idx, clgidx, clgtitle } as Entry);

const key = (one: Live<Entry>) => one().idx;
const list = (name: string, ...numbers: unknown[]) => {
  const feed = new OffsetFeed<Live<Entry>>({ load: async () => [], key, pageSize: Infinity });
  return Object.assign(feed, { called: [name, ...numbers].join(' ') });
};
const lists = Object.fromEntries(
  ['hot', 'latest', 'ranking', 'round', 'recommended'].map((name) => [name, (...numbers: unknown[]) => list(name, ...numbers.filter(Number))]),
);
const held = (entries: readonly Live<Entry>[]) => {
  const feed = list('held');
  feed.startWith(entries);
  return feed;
};

const open = (record: Partial<EntryViewer>) => {
  TestBed.configureTestingModule({
    providers: [
      Showing,
      Lineup,
      { provide: EntryLists, useValue: { ...lists, held } },
      { provide: Finder, useValue: {} },
      { provide: UtilHelper, useValue: {} },
      { provide: HttpSendProvider, useValue: { send_challenge_info: async () => ({ tstate: 2 }) } },
      { provide: DatahelperProvider, useValue: { getMyAcctId: () => 0, getChallList: () => [plain, survival] } },
    ],
  });
  const [showing, lineup] = [TestBed.inject(Showing), TestBed.inject(Lineup)];
  const started = vi.spyOn(lineup, 'start');
  showing.open({ data: entry(9), index: 0, flg: modes.entry, prev: '', ...record });
  const [first, next] = started.mock.calls[0];
  return { showing, lineup, list: (first as ReturnType<typeof list>).called, next: (next?.() as ReturnType<typeof list> | undefined)?.called };
};

const chosen = entry(9, 1);
const some = [1, 2, 3, 4, 5, 6, 7].map((idx) => entry(idx, 1)).concat(chosen);

it.each([
  ['one entry', { flg: modes.entry, data: chosen }, 1, 'held', undefined],
  ['one of a survival challenge, and then its round', { flg: modes.entry, data: entry(9, 2), round: 3 }, 6, 'held', 'round 2 3'],
  ['the same from a push message', { flg: modes.entry, data: entry(9, 2), push: true }, 6, 'held', undefined],
  ['the own one', { flg: modes.own, data: entry(9, 2) }, 10, 'held', undefined],
  ['a list, and then others', { flg: modes.list, data: chosen, challenge_post_list: some, index: 7 }, 2, 'held', 'recommended'],
  ["somebody's entries", { flg: modes.person, data: chosen, challenge_post_list: some, index: 7 }, 4, 'held', undefined],
  ['a challenge', { flg: modes.challenge, challenge_data: plain }, 3, 'hot 1', 'latest 1'],
  ['a survival challenge', { flg: modes.challenge, challenge_data: survival }, 5, 'ranking 2', undefined],
])('shows %s', (_, record, mode, first, next) => {
  const viewer = open(record as Partial<EntryViewer>);
  expect([viewer.showing.mode(), viewer.list, viewer.next]).toEqual([mode, first, next]);
});

it('begins a list at the chosen entry, with five before it', () => {
  const { lineup } = open({ flg: modes.list, data: chosen, challenge_post_list: some, index: 7 });
  expect([lineup.entries().length, lineup.at(), lineup.entry()]).toEqual([6, 5, chosen]);
});

it('names the challenge of the entry on the screen, also of one that the app doesn’t know', () => {
  const mixed = [entry(1, 1), entry(2, 2), entry(3, 77, 'Gone'), entry(4)];
  const { showing, lineup } = open({ flg: modes.list, data: mixed[0], challenge_post_list: mixed, challenge_data: { idx: 1, clgtitle: 'Steps' } });
  const seen = mixed.map((_, k) => {
    lineup.at.set(k);
    return [showing.challenge().title, showing.mode()];
  });
  expect(seen).toEqual([['Steps', 2], ['Verse', 11], ['Gone', 2], ['Steps', 2]]);
});

it.each([
  [{ tround: 2, tstate: 2 }, { rank: 1, rank_prev: 3 }, 2, 'st', 'up'],
  [{ tround: 3, tstate: 1 }, { rank: 12, rank_prev: 4 }, 2, undefined, 'down'],
  [{ tround: 1, tstate: 1 }, { rank: 22, rank_prev: 0 }, 1, 'nd', undefined],
])('tells the place in a survival challenge: %o %o', (challenge, ranked, round, ending, move) => {
  expect(survivalPlace(challenge, ranked)).toEqual({ round, rank: ranked.rank, ending, move });
});
