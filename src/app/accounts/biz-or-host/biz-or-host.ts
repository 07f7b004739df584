import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Page } from '@app/common/page/page';
import { PageBar } from '@app/common/ui/page-bar';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { byEmail, signUpSteps } from '@app/core/param/records/accounts';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { tick } from '@app/core/ui/touch-feedback';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

/** Which of the two kinds of company account will it be? */
@Component({
  selector: 'app-biz-or-host',
  imports: [IonContent, IonHeader, PageBar, TranslatePipe],
  templateUrl: './biz-or-host.html',
  styleUrl: './biz-or-host.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class BizOrHostPage extends Page {
  private readonly datahelperProvider = inject(DatahelperProvider);
  protected readonly ass = AppAssets;

  protected doSignupBiz() {
    const { flg, ...account } = this.signedIn();
    this.param.create_biz = { ...account, bizflg: flg };
    return this.open('/create/biz');
  }

  protected doSignupHost() {
    const { flg, ...account } = this.signedIn();
    this.param.create_host = { ...account, hostflg: flg };
    return this.open('/create/host');
  }

  /** The e-mail account that waits for its kind, as long as the same person is signed in; else a new one begins. */
  private signedIn() {
    const { flg, masterid, email } = this.param.bizorhost;
    const waits = flg === signUpSteps.profile && masterid === this.datahelperProvider.uid;
    return { logintype: byEmail, ...(waits ? { masterid, email, flg } : { masterid: '', email: '', flg: signUpSteps.account }) };
  }

  /** Whoever is signed in without a kind of account has no page to go back to: they sign out. */
  protected override close() {
    if (this.signedIn().flg === signUpSteps.account) return super.close();
    this.utilHelper.btnFeedback();
    return this.utilHelper.doResetAndLaunch();
  }

  private async open(page: string) {
    this.utilHelper.btnFeedback(tick);
    await this.navigation.navigateRoot(page, { replaceUrl: true });
    this.param.bizorhost.flg = 0;
  }
}
