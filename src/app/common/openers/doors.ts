import { inject, Injectable } from '@angular/core';
import type { PageRoute, RecordOfRoute } from '@app/core/param/page-routes';
import { ParamProvider } from '@app/core/param/param';
import { Finder } from './finder';

/** Opens a page whose record is ready. */
export type Door = (look?: Parameters<ParamProvider['openPage']>[2]) => Promise<boolean>;

/** The `clgtype` of challenges that run in rounds. */
const survival = 2;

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
    return data.clgtype === survival
      ? this.to('chall/inf', { data, prev })
      : this.to('chall', { data, challenge_data: data, index: 0, flg: 3, prev });
  }

  async story(idx: number, prev_page: string) {
    const data = await this.finder.story(idx);
    return data && this.to('post', { data, viewtype: 0, prev_page });
  }

  async article(idx: number, prev_page: string) {
    const data = await this.finder.article(idx);
    return data && this.to('util/magazine/view', { data, prev_page });
  }

  to<R extends PageRoute>(route: R, record: RecordOfRoute<R>): Door {
    return (look) => this.param.openPage(route, record, look);
  }
}
