import { inject, Injectable } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { Gate } from '@app/common/gates/gate';
import { Openers } from '@app/common/openers/openers';
import type { Curation } from '@app/core/audition';
import { origins } from '@app/core/param/origins';

/** What the cards of home, of the search and of the longer lists open. */
@Injectable({ providedIn: 'root' })
export class HomeCards {
  private readonly openers = inject(Openers);
  private readonly gate = inject(Gate);
  private readonly analytics = inject(Analytics);

  async goAuditionHome({ idx }: { idx: number }, prev = 'tab/home') {
    if (await this.openers.open('audition', idx, { from: prev })) this.analytics.count('click_home_audition', { idx });
  }

  async goUserHome({ acctid }: { acctid: number }) {
    if (!this.gate.member(origins.home, 'need_login_home_page_userinfo')) return;
    if (await this.openers.open('user', acctid, { from: 'tab/home' })) this.analytics.count('click_home_userinfo', { idx: acctid });
  }

  async goBizHome({ acctid }: { acctid: number }) {
    if (!this.gate.member(origins.home)) return;
    if (await this.openers.open('agency', acctid, { from: 'audi' })) this.analytics.count('click_bizinfo', { idx: acctid });
  }

  goCurationHome(curation: Curation) {
    this.openers.openCuration(curation);
    this.analytics.count('click_home_curation', { idx: curation.idx });
  }
}
