import { inject, Injectable } from '@angular/core';
import type { PageRecord, PageRoute } from '@app/core/param/pages';
import { ParamProvider } from '@app/core/param/param';
import type { Challenge } from '@app/core/challenge';
import { survival } from '../records/challenges';
import { Finder } from './finder';

/** Opens a page whose record is ready. */
export type Door = (look?: Parameters<ParamProvider['openPage']>[2]) => Promise<boolean>;

/**
 * The way to the page of one thing, which is fetched first; nothing when the thing is gone. `prev` names the page that
 * the new one closes to.
 */
@Injectable({ providedIn: 'root' })
export class Doors {
  private readonly finder = inject(Finder);
  private readonly param = inject(ParamProvider);

  async audition(idx: number, prev: string) {
    const audition = await this.finder.audition(idx);
    return audition && this.to('audi', { ...audition, flag: 1, prev });
  }

  async business(acctid: number, prev: string) {
    const data = await this.finder.business(acctid);
    return data && this.to('profile/biz', { data, prev });
  }

  async user(acctid: number, prev: string) {
    const data = await this.finder.user(acctid);
    return data && this.to('profile/usr', { data, prev });
  }

  async challenge(idx: number, prev: string) {
    const data = await this.finder.challenge(idx);
    if (!data) return undefined;
    return data.clgtype === survival ? this.to('chall/inf', { data, prev }) : this.entriesOf(data, prev);
  }

  /** The posts of a challenge, whatever its kind. */
  async challengePosts(idx: number, prev: string) {
    const data = await this.finder.challenge(idx);
    return data && this.entriesOf(data, prev);
  }

  async recommendedPosts(kind: 1 | 2, prev: string) {
    const posts = await this.finder.recommendedPosts(kind);
    if (!posts.length) return undefined;
    const [data] = posts;
    const challenge_data = { idx: Number(data.clgidx), clgtitle: data.clgtitle };
    return this.to('chall', { data, challenge_data, challenge_post_list: posts, index: 0, flg: 2, prev });
  }

  async storeItem(idx: number, prev_page: string) {
    return this.to('cashshop/info', { data: await this.finder.storeItem(idx), flg: 1, prev_page });
  }

  async story(idx: number, prev_page: string) {
    const data = await this.finder.story(idx);
    return data && this.to('post', { data, viewtype: 0, prev_page });
  }

  async article(idx: number, prev_page: string) {
    const data = await this.finder.article(idx);
    return data && this.to('util/magazine/view', { data, prev_page });
  }

  private entriesOf(data: Challenge, prev: string) {
    return this.to('chall', { data, challenge_data: data, index: 0, flg: 3, prev });
  }

  to<R extends PageRoute>(route: R, record: PageRecord<R>): Door {
    return (look) => this.param.openPage(route, record, look);
  }
}
