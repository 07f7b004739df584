import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { Field } from '@app/common/forms/field';
import { isMailAddress, isNumber } from '@app/common/forms/rules';
import { TextField } from '@app/common/forms/text-field';
import { Page } from '@app/common/page/page';
import { PageBar } from '@app/common/ui/page-bar';
import { oneAtATime } from '@app/core/api/calls';
import { HttpSendProvider } from '@app/core/api/http-send';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { forgotten } from '@app/core/param/records/accounts';
import { SocialLoginProvider } from '@app/core/signin/social-login';
import { alerts } from '@app/core/ui/popup-kinds';
import { tick } from '@app/core/ui/touch-feedback';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { LoginScene } from '../login/login-scene';

/** Helps an agency or a host who can't sign in: finds their address, or sends a mail that resets the password. */
@Component({
  selector: 'app-login-findbiz',
  imports: [IonButton, IonContent, IonHeader, PageBar, LoginScene, TextField, TranslatePipe],
  templateUrl: './find-biz.html',
  styleUrl: '../sign-up/form-page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class FindBizPage extends Page<'login/findbiz'> {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly sociallogin = inject(SocialLoginProvider);

  protected readonly forgotten = forgotten;
  protected readonly findFlg = this.record.flg;
  protected readonly regnum = new Field(isNumber);
  protected readonly email = new Field(isMailAddress);
  protected readonly sending = signal(false);

  protected doForgotId() {
    if (!this.regnum.valid()) return;
    this.utilHelper.btnFeedback(tick);
    return oneAtATime(this.sending, async () => {
      const found = await this.httpSendProvider.send_account_find_email_biz(this.regnum.value());
      if (found.email) this.utilHelper.alertShowCallback(alerts.emailFound, found, () => this.close());
      else this.regnum.refuse('Non_Email_Acct');
    });
  }

  protected doForgotPwd() {
    if (!this.email.valid()) return;
    this.utilHelper.btnFeedback(tick);
    return oneAtATime(this.sending, async () => {
      const email = this.email.value();
      // Nobody learns here which addresses have an account.
      const sent = await this.sociallogin.resetEmailPassword(email).then(() => true, () => false);
      if (sent) this.utilHelper.alertShowCallback(alerts.resetSent, { email }, () => this.close());
    });
  }
}
