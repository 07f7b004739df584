import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { Balance } from '@app/common/inbox/balance';
import { RewardTitle } from '@app/common/inbox/reward-title';
import { FeedEnd } from '@app/common/lists/feed-end';
import { NearRows } from '@app/common/lists/near-rows';
import { OffsetFeed } from '@app/common/lists/offset-feed';
import { Page } from '@app/common/page/page';
import { faces } from '@app/common/records/pictures';
import { SessionStart } from '@app/common/session/session-start';
import { EmptyNote } from '@app/common/ui/empty-note';
import { PageBar } from '@app/common/ui/page-bar';
import { oneAtATime } from '@app/core/api/calls';
import { HttpSendProvider } from '@app/core/api/http-send';
import { inBackground } from '@app/core/api/turns';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import type { LedgerEntry } from '@app/core/mail';
import { giftMessages } from '@app/core/param/records/talks';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { EntryRow } from './entry-row';
import { placed } from './places';

/** How many star pieces a person has, and how they came and went. */
@Component({
  selector: 'app-sp-box',
  imports: [Balance, EmptyNote, EntryRow, FeedEnd, IonContent, IonHeader, NearRows, PageBar, RewardTitle, TranslatePipe],
  templateUrl: './ledger.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class SpBoxPage extends Page {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly session = inject(SessionStart);
  private readonly myacctid = this.datahelperProvider.getMyAcctId();
  protected readonly ass = AppAssets;

  protected readonly sp_list = new OffsetFeed<LedgerEntry & { place: number }>({
    load: placed(async (offset) => {
      const { lists } = await this.httpSendProvider.send_sp_history_list(this.myacctid, offset);
      return lists.map((entry) => ({ ...entry, avatar: faces(entry.params) }));
    }),
    key: ({ place }) => place,
  });
  protected readonly gathering = signal(false);

  constructor() {
    super();
    void this.sp_list.more();
    // A host may have given star pieces back meanwhile.
    void inBackground(() => this.session.begin());
  }

  /** Gifts are looked for in the whole ledger, so the rest of it comes first. Whoever leaves meanwhile isn't taken along. */
  protected async goSponserList() {
    if (!this.ui_didenter) return;
    this.utilHelper.btnFeedback();
    await oneAtATime(this.gathering, async () => {
      while (this.isHere() && this.sp_list.state() !== 'ended') {
        await this.sp_list.more();
        if (this.sp_list.state() === 'failed') return;
      }
      if (this.isHere()) await this.param.openPage('gift-list', { data: this.sp_list.rows(), prev_page: 'spbox' });
    });
  }

  protected doOpenMails(gift: LedgerEntry) {
    if (this.ui_didenter) void this.param.openPage('mail-recv', { data2: gift, prev_page: 'spbox', flg: giftMessages.thread });
  }
}
