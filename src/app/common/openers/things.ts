import { survival } from '../records/challenges';
import type { Challenge } from '@app/core/challenge';
import type { TextKey } from '@app/core/language/text-key';
import type { PageRecord, PageRoute } from '@app/core/param/pages';
import { modes } from '@app/core/param/records/challenges';
import { openedFor } from '@app/core/param/records/shops';
import type { Finder } from './finder';

/** A page with what it is opened with. */
export type Way = { [R in PageRoute]: { page: R; record: PageRecord<R> } }[PageRoute];

export type Thing = {
  /** The text that says that it is gone. */
  gone?: TextKey;
  /** Only links say so: a tap on one that is gone does nothing. */
  goesQuietly?: true;
  /** Fetches it and answers the page that shows it, or nothing when it is gone. `prev` names the page that is left for it. */
  find: (finder: Finder, id: number, prev: string) => Promise<Way | undefined>;
};

/** Everything that a card, a banner, a notification, a push message or a link can open by its number. */
export const things = {
  user: {
    gone: 'Deleted_Content5',
    find: async (finder, acctid, prev) => {
      const data = await finder.user(acctid);
      return data && { page: 'profile/usr', record: { data, prev } };
    },
  },
  agency: {
    gone: 'Deleted_Content4',
    find: async (finder, acctid, prev) => {
      const data = await finder.agency(acctid);
      return data && { page: 'profile/biz', record: { data, prev } };
    },
  },
  host: {
    find: async (finder, acctid, prev) => {
      const data = await finder.host(acctid);
      return data && { page: 'profile/host', record: { data, prev } };
    },
  },
  story: {
    gone: 'Deleted_Content',
    find: async (finder, idx, prev_page) => {
      const data = await finder.story(idx);
      return data && { page: 'post', record: { data, prev_page } };
    },
  },
  audition: {
    gone: 'Deleted_Content3',
    find: async (finder, idx, prev) => {
      const audition = await finder.audition(idx);
      return audition && { page: 'audi', record: { ...audition, prev } };
    },
  },
  entry: {
    gone: 'Deleted_Content2',
    find: async (finder, idx, prev) => {
      const data = await finder.entry(idx);
      if (!data) return undefined;
      // The viewer looks its challenge up among those that the app knows.
      await finder.challenges();
      const { clgidx = 0, clgtitle } = data();
      const challenge_data = { idx: clgidx, ...(clgtitle && { title: clgtitle }) };
      return { page: 'chall', record: { data, challenge_data, index: 0, flg: modes.entry, push: true, prev } };
    },
  },
  challenge: {
    gone: 'Deleted_Content6',
    find: async (finder, idx, prev) => {
      const data = await finder.challenge(idx);
      if (data?.clgtype === survival) return { page: 'chall/inf', record: { data, prev } };
      return data && entriesOf(data, prev);
    },
  },
  /** The entries of a challenge, whatever its kind. */
  entries: {
    gone: 'Deleted_Content6',
    find: async (finder, idx, prev) => {
      const data = await finder.challenge(idx);
      return data && entriesOf(data, prev);
    },
  },
  /** Entries that the back end recommends; its number is their kind. */
  recommended: {
    gone: 'Deleted_Content6',
    find: async (finder, kind, prev) => {
      const entries = await finder.recommendedEntries(kind);
      if (!entries.length) return undefined;
      const [data] = entries;
      const { clgidx, clgtitle } = data();
      const challenge_data = { idx: Number(clgidx), clgtitle };
      return { page: 'chall', record: { data, challenge_data, challenge_post_list: entries, index: 0, flg: modes.list, prev } };
    },
  },
  article: {
    gone: 'Deleted_Content6',
    goesQuietly: true,
    find: async (finder, idx, prev_page) => {
      const data = await finder.article(idx);
      return data && { page: 'util/magazine/view', record: { data, prev_page } };
    },
  },
  shopItem: {
    gone: 'Deleted_Item',
    find: async (finder, idx, prev_page) => {
      const data = await finder.shopItem(idx);
      return data && { page: 'shop', record: { data, flg: openedFor.reading, prev_page } };
    },
  },
  storeItem: {
    gone: 'Deleted_Item',
    find: async (finder, idx, prev_page) => {
      const data = await finder.storeItem(idx);
      return data && { page: 'cashshop/info', record: { data, flg: openedFor.reading, prev_page } };
    },
  },
} as const satisfies Record<string, Thing>;

export type Kind = keyof typeof things;

const entriesOf = (data: Challenge, prev: string): Way => ({
  page: 'chall',
  record: { data, challenge_data: data, index: 0, flg: modes.challenge, prev },
});
