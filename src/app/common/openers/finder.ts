import { inject, Injectable } from '@angular/core';
import { refused } from '@app/core/api/command';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { Article } from '@app/core/article';
import { recommended } from '@app/core/entry';
import type { Live } from '@app/core/live';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { Articles } from '../records/articles';
import { Agencies } from '../people/agencies';
import { Hosts } from '../people/hosts';
import { People } from '../people/people';
import { Auditions } from '../records/auditions';
import { preparedChallenge } from '../records/challenges';
import { Entries } from '../records/entries';
import { preparedCompany } from '../records/people';
import { ShopItems, StoreItems } from '../shop-items/shop-items';
import { Stories } from '../records/stories';

/**
 * Fetches one thing by its number, ready for the page that shows it. Nothing means that it is gone; a fetch that fails
 * fails here too.
 */
@Injectable({ providedIn: 'root' })
export class Finder {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly stories = inject(Stories);
  private readonly entries = inject(Entries);
  private readonly auditions = inject(Auditions);
  private readonly people = inject(People);
  private readonly agencies = inject(Agencies);
  private readonly hosts = inject(Hosts);
  private readonly shopItems = inject(ShopItems);
  private readonly storeItems = inject(StoreItems);
  private readonly articles = inject(Articles);
  /** For whom the magazine was loaded. */
  private reader = 0;

  async audition(idx: number) {
    const { getMyAcctId, acct_type } = this.datahelperProvider;
    const found = await this.httpSendProvider.send_audition_info(idx, getMyAcctId(), acct_type());
    if (refused(found) || !found.base) return undefined;
    const { genrenms, ...agency } = preparedCompany(found.biz);
    return { data: this.auditions.take(found.base), bizdata: { ...agency, genrenm: genrenms?.[0] } };
  }

  async agency(acctid: number) {
    const { getMyAcctId, acct_type } = this.datahelperProvider;
    const agency = await this.httpSendProvider.send_profile_account_biz(getMyAcctId(), acctid, acct_type());
    return isThere(agency) ? this.agencies.take({ ...agency, complete: true }) : undefined;
  }

  async host(acctid: number) {
    const host = await this.httpSendProvider.send_profile_account_host(this.datahelperProvider.getMyAcctId(), acctid);
    return isThere(host) ? this.hosts.take({ ...host, complete: true }) : undefined;
  }

  async user(acctid: number) {
    const user = await this.httpSendProvider.send_profile_account_usr(acctid, this.datahelperProvider.getMyAcctId());
    return isThere(user) ? this.people.take({ ...user, complete: true }) : undefined;
  }

  async story(idx: number) {
    const story = await this.httpSendProvider.send_post_info(idx, this.datahelperProvider.getMyAcctId());
    return isThere(story) && story.idx ? this.stories.take(story) : undefined;
  }

  async entry(idx: number) {
    const entry = await this.httpSendProvider.send_clg_post_info(idx, this.datahelperProvider.getMyAcctId());
    return isThere(entry) && entry.idx ? this.entries.take(entry) : undefined;
  }

  async shopItem(idx: number) {
    const item = await this.httpSendProvider.send_shop_info(this.datahelperProvider.getMyAcctId(), idx);
    return item.idx ? this.shopItems.take(item) : undefined;
  }

  async storeItem(idx: number) {
    const item = await this.httpSendProvider.send_cashshop_info(this.datahelperProvider.getMyAcctId(), idx);
    return item.idx ? this.storeItems.take(item) : undefined;
  }

  async challenge(idx: number) {
    return (await this.challenges()).findLast((challenge) => challenge.idx === idx);
  }

  /** One that the app doesn't know may have come out since it has loaded the magazine. */
  async article(idx: number) {
    const among = (articles: readonly Live<Article>[]) => articles.findLast((article) => article().idx === idx);
    const known = this.reader === this.datahelperProvider.getMyAcctId() && among(this.datahelperProvider.getMagazine());
    return known || among(await this.magazine());
  }

  /** The magazine as it is now, with what this reader likes. */
  async magazine() {
    const { setMagazine, getMyAcctId } = this.datahelperProvider;
    const reader = getMyAcctId();
    const { lists } = await this.httpSendProvider.send_magazine_list(reader);
    const articles = lists.map((row) => this.articles.take(row));
    setMagazine(articles);
    this.reader = reader;
    return articles;
  }

  /** The challenges that the app knows; the first time they are fetched. */
  async challenges() {
    const { getChallList, setChallList, getMyAcctId, getContentCountry } = this.datahelperProvider;
    if (!getChallList().length) {
      const { lists: rows } = await this.httpSendProvider.send_challenge_list(getMyAcctId(), getContentCountry());
      setChallList(rows.map((row) => preparedChallenge(row, this.datahelperProvider)));
    }
    return getChallList();
  }

  async recommendedEntries(kind: number) {
    const { getMyAcctId, getClgpost1, setClgpost1, getClgpost2, setClgpost2 } = this.datahelperProvider;
    const [known, keep] = kind === recommended.mostLoved ? [getClgpost1, setClgpost1] : [getClgpost2, setClgpost2];
    if (!known().length) {
      const { lists: rows } = await this.httpSendProvider.send_recommend_clgpost_list(kind, getMyAcctId());
      keep(rows.map((row) => this.entries.take(row)));
    }
    return known();
  }
}

/** A record that was deleted comes back without its numbers. */
const isThere = (record: { result?: number; acctid?: number }) => !refused(record) && !!record.acctid;
