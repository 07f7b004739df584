import { inject, Injectable } from '@angular/core';
import { type FeedOptions, OffsetFeed } from '@app/common/lists/offset-feed';
import { shuffled } from '@app/common/lists/shuffled';
import { Entries } from '@app/common/records/entries';
import { notBlocked } from '@app/common/records/people';
import type { Lists } from '@app/core/api/command';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { Entry, EntryRow } from '@app/core/entry';
import type { Live } from '@app/core/live';
import { ParamProvider, scopes } from '@app/core/param/param';
import { DatahelperProvider } from '@app/core/session/datahelper';
import type { EntryList } from './lineup';

export type Arrange = (entries: readonly Live<Entry>[]) => readonly Live<Entry>[];

/** Entries of a ranking that compete with each other for the first places on the screen. */
const tier = 15;

export const asReceived: Arrange = (entries) => entries;

/** The best come first, but not always the same one. */
export const inTiers: Arrange = (entries) =>
  [entries.slice(0, tier), entries.slice(tier, 2 * tier), entries.slice(2 * tier)].flatMap((part) => shuffled(part));

/** Every list of entries that a viewer can walk through. Each page comes in an order of its own, without blocked people. */
@Injectable({ providedIn: 'root' })
export class EntryLists {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly param = inject(ParamProvider);
  private readonly entries = inject(Entries);
  private readonly notBlocked = notBlocked(this.datahelperProvider);
  private readonly shown = (entry: Live<Entry>) => visible(entry) && this.notBlocked(entry());

  /** What the opener shows, as it stands there. */
  held(entries: readonly Live<Entry>[]): EntryList {
    const list = this.list({ load: async () => [], keep: visible, pageSize: Infinity });
    list.startWith(entries);
    return list;
  }

  latest(challenge: number, arrange: Arrange = shuffled) {
    return this.paged(arrange, (page) =>
      this.httpSendProvider.send_clg_post_list(challenge, this.myacctid(), page, this.country()),
    );
  }

  /** The whole ranking comes in one go. */
  hot(challenge: number, arrange: Arrange = shuffled) {
    const load = () => this.httpSendProvider.send_clg_post_rank_list(this.myacctid(), challenge, this.country());
    return this.paged((entries) => arrange(entries.filter(this.shown)), load, Infinity);
  }

  /** The entries of the round in which a survival challenge stands. */
  ranking(challenge: number) {
    const load = (page: number) => this.httpSendProvider.send_tournament_rank_list(this.myacctid(), challenge, page);
    return this.paged(shuffled, load, 30);
  }

  round(challenge: number, round: number) {
    return this.paged(shuffled, (page) =>
      this.httpSendProvider.send_tournament_round_post_list(this.myacctid(), challenge, round, page),
    );
  }

  /** Entries of any challenge. One seed stands for one order, so that its pages follow each other. */
  recommended() {
    const seed = 100 + Math.floor(Math.random() * 51);
    return this.paged(shuffled, (page) =>
      this.httpSendProvider.send_recommend_clgpost_list2(seed, page, this.myacctid()),
    );
  }

  private paged(arrange: Arrange, send: (page: number) => Promise<Lists<object>>, pageSize?: number) {
    const load = async (page: number) => {
      const { lists } = await send(page);
      return arrange(lists.map((row) => this.entries.take(row as EntryRow)));
    };
    return this.list({ load, keep: this.shown, pageSize });
  }

  private list(options: Omit<FeedOptions<Live<Entry>>, 'key'>): EntryList {
    return new OffsetFeed({ ...options, key: (entry) => entry().idx });
  }

  private country() {
    return this.param.local_toggle() === scopes.everywhere ? 'GLOBAL' : this.datahelperProvider.getContentCountry();
  }

  private myacctid() {
    return this.datahelperProvider.getMyAcctId();
  }
}

/** An entry whose files aren't known has nothing to show. */
const visible = (entry: Live<Entry>) => !!entry().imageX?.length;
