import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { Balance } from '@app/common/inbox/balance';
import { Inbox } from '@app/common/inbox/inbox';
import { FeedEnd } from '@app/common/lists/feed-end';
import { NearRows } from '@app/common/lists/near-rows';
import { OffsetFeed } from '@app/common/lists/offset-feed';
import { Page } from '@app/common/page/page';
import { EmptyNote } from '@app/common/ui/empty-note';
import { PageBar } from '@app/common/ui/page-bar';
import { Pull } from '@app/common/ui/pull';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import type { Live } from '@app/core/live';
import { type Mail, reasons } from '@app/core/mail';
import { giftMessages } from '@app/core/param/records/talks';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { MailRow } from './mail-row';
import { MailRewards } from './mail-rewards';

/** Star pieces that wait to be collected, and what people write with their gifts. */
@Component({
  selector: 'app-mail-box',
  imports: [
    Balance, EmptyNote, FeedEnd, IonButton, IonContent, IonHeader, IonRefresher, IonRefresherContent, MailRow, NearRows, PageBar, Pull,
    TranslatePipe,
  ],
  templateUrl: './mailbox.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class MailBoxPage extends Page<'mailbox'> {
  private readonly inbox = inject(Inbox);
  private readonly rewards = inject(MailRewards);
  private readonly badges = this.param.new_badge;
  protected readonly ass = AppAssets;

  protected readonly mails = new OffsetFeed<Live<Mail>>({
    load: (offset) => (offset ? this.loadMore(offset) : this.inbox.loadNewMails()),
    key: (mail) => mail,
  });

  constructor() {
    super();
    const known = inject(DatahelperProvider).getMailboxTab();
    if (known.length) this.mails.startWith(known);
    // Home hasn't loaded them yet, or a message says that there is more.
    if (!known.length || this.prev === 'landing') this.badges.mail_refresh.set(1);
    inject(DestroyRef).onDestroy(this.param.fill({ mailbox_callback: this.refresh }));
    this.badges.mail_all.set(0);
  }

  override ionViewWillEnter() {
    super.ionViewWillEnter();
    if (this.badges.mail_refresh()) void this.refresh();
  }

  protected readonly refresh = () => this.mails.restart();

  /**
   * The back end lists what still waits: what was collected since then no longer counts. What is collected while a page is
   * on its way may have moved its first mail out of it, so that page is asked for again.
   */
  private async loadMore(offset: number): Promise<Live<Mail>[]> {
    const collected = this.collected();
    const page = await this.inbox.loadMails(offset - collected);
    return this.collected() > collected ? this.loadMore(offset) : page;
  }

  private collected(): number {
    return this.mails.rows().filter((mail) => mail().deleted || mail().collecting).length;
  }

  protected doMailOpen(mail: Live<Mail>) {
    if (!this.ui_didenter) return;
    const flg = { [reasons.gift]: giftMessages.gift, [reasons.answer]: giftMessages.answer }[mail().rewardtype];
    if (flg) void this.param.openPage('mail-recv', { data: mail, prev_page: '/mailbox', flg });
    else void this.rewards.collect(mail, 1, 'Postbox_Recv_Done');
  }

  protected goSpBox() {
    if (!this.ui_didenter) return;
    this.utilHelper.btnFeedback();
    void this.navigation.navigateForward('/spbox');
  }

  protected async goShopTab() {
    if (!this.ui_didenter) return;
    this.utilHelper.btnFeedback();
    await this.navigation.pop();
    await this.navigation.navigateForward('/tab/spshop');
  }
}
