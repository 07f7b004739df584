import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { Inbox } from '@app/common/inbox/inbox';
import { bringsReward } from '@app/common/inbox/mails';
import { SessionStart } from '@app/common/session/session-start';
import { CallFailure, claim } from '@app/core/api/calls';
import { HttpSendProvider } from '@app/core/api/http-send';
import { ParamProvider } from '@app/core/param/param';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { alerts } from '@app/core/ui/popup-kinds';
import { UtilHelper } from '@app/core/ui/util-helper';
import { Settings } from '@app/device/settings';

/** The session that home begins for whoever is here, and what other pages then find in the data helper. */
@Injectable()
export class HomeSession {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly param = inject(ParamProvider);
  private readonly start = inject(SessionStart);
  private readonly analytics = inject(Analytics);
  private readonly inbox = inject(Inbox);
  private readonly settings = inject(Settings);

  /** It is known who is here, or that this can't be known now. From then on home can be used. */
  readonly launch = signal(false);

  private found!: () => void;

  constructor() {
    this.start.expect(new Promise<void>((resolve) => (this.found = resolve)));
    inject(DestroyRef).onDestroy(this.found);
  }

  begin() {
    return (this.datahelperProvider.isMember() ? this.doLogin() : this.findCountry()).finally(() => {
      this.launch.set(true);
      this.found();
    });
  }

  private async doLogin() {
    if (!this.myacctid()) return this.beginAnew();
    return this.start.enter().catch(this.tell);
  }

  /** The start-up road looks for the account. This page goes with it, so nothing may follow here. */
  private beginAnew() {
    this.utilHelper.doLaunch();
    return new Promise<never>(() => undefined);
  }

  /** A guest sees what is made for the country that they are in; without an answer, what is made for everybody. */
  private async findCountry() {
    const { get_login_countrycd, set_login_countrycd, setCountryCode } = this.datahelperProvider;
    if (!get_login_countrycd()) {
      const found = await this.httpSendProvider.send_get_countrycd().catch((failure) => claim(failure, 'nobody'));
      const country = found?.country || found?.countrycd;
      set_login_countrycd(country ?? '');
      this.analytics.note('home_enter_guest', { country: country || 'null' });
    }
    if (!get_login_countrycd()) return;
    setCountryCode(get_login_countrycd());
    // The next start begins with it.
    this.settings.keep('country', get_login_countrycd());
  }

  async sendBlockList() {
    const { lists } = await this.httpSendProvider.send_acct_block_list(this.myacctid());
    if (lists.length) this.datahelperProvider.setAcctBlock(lists);
  }

  async sendNoticeTabList() {
    const notices = await this.inbox.loadNotices();
    this.datahelperProvider.setNotifyDate('now');
    if (notices.some((notice) => notice().newmark)) this.param.new_badge.notify_all.set(1);
  }

  async sendPostBoxList() {
    const mails = await this.inbox.loadNewMails();
    if (mails.some((mail) => bringsReward(mail()))) this.param.new_badge.mail_all.set(1);
  }

  private myacctid() {
    return this.datahelperProvider.getMyAcctId();
  }

  /** The channel has told of every failure but that of an answer which makes no sense. */
  private readonly tell = (error: unknown) => {
    if (!(error instanceof CallFailure)) this.utilHelper.alertShow(alerts.pageFailed, 4001);
    throw error;
  };
}
