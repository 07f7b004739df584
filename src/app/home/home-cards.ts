import { inject, Injectable } from '@angular/core';
import { Gate } from '@app/common/gates/gate';
import { Openers } from '@app/common/openers/openers';
import type { Curation } from '@app/core/audition';
import { HomeLog } from './home-log';

/** What the cards of home, of the search and of the longer lists open. */
@Injectable({ providedIn: 'root' })
export class HomeCards {
  private readonly openers = inject(Openers);
  private readonly gate = inject(Gate);
  private readonly log = inject(HomeLog);

  async goAuditionHome({ idx }: { idx: number }, prev = 'tab/home') {
    if (await this.openers.open('audition', idx, { from: prev })) this.log.count('audition', { idx });
  }

  async goUserHome({ acctid }: { acctid: number }) {
    if (!this.gate.member(3, 'need_login_home_page_userinfo')) return;
    if (await this.openers.open('user', acctid, { from: 'tab/home' })) this.log.count('user', { idx: acctid });
  }

  async goBizHome({ acctid }: { acctid: number }) {
    if (!this.gate.member(3)) return;
    if (await this.openers.open('agency', acctid, { from: 'audi' })) this.log.count('business', { idx: acctid });
  }

  goCurationHome(curation: Curation) {
    this.openers.openCuration(curation);
    this.log.count('curation', { idx: curation.idx });
  }
}
