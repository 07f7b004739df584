import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { Field } from '@app/common/forms/field';
import { isEmail, isKnownPassword } from '@app/common/forms/rules';
import { TextField } from '@app/common/forms/text-field';
import { Page } from '@app/common/page/page';
import { PageBar } from '@app/common/ui/page-bar';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import type { OneOf } from '@app/core/one-of';
import { forgotten, signUpSteps } from '@app/core/param/records/accounts';
import { SocialLoginProvider } from '@app/core/signin/social-login';
import { tick } from '@app/core/ui/touch-feedback';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { LockedSignIn } from '../login/locked-sign-in';
import { LoginScene } from '../login/login-scene';

/** Refusals after which the password has to be typed again: which field is wrong, and why. */
const refusals = {
  'auth/wrong-password': ['password', 'Error_Password'],
  'auth/user-not-found': ['email', 'None_User'],
} as const;

/** Signs agencies and hosts in by e-mail. As on the login page, the start-up road leads them on. */
@Component({
  selector: 'app-login-biz',
  imports: [IonButton, IonContent, IonHeader, PageBar, LoginScene, TextField, TranslatePipe],
  templateUrl: './login-biz.html',
  styleUrls: ['../sign-up/form-page.scss', '../login/links.scss', './login-biz.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class LoginBizPage extends Page {
  private readonly sociallogin = inject(SocialLoginProvider);
  private readonly analytics = inject(Analytics);
  private readonly lock = new LockedSignIn();

  protected readonly loginForm = { email: new Field(isEmail), password: new Field(isKnownPassword) };
  protected readonly valid = computed(() => this.loginForm.email.valid() && this.loginForm.password.valid());

  protected async doLoginBiz() {
    if (!this.valid() || !this.lock.take()) return;
    const { email, password } = this.loginForm;
    await this.lock.showLoading();
    try {
      const { userId } = await this.sociallogin.doEmailSignIn(email.value(), password.value());
      this.analytics.note('login_type_email', { type: 'email' });
      // Someone who left the choice of their kind open is still signed in, which the road doesn't notice again.
      const { flg, masterid } = this.param.bizorhost;
      if (flg === signUpSteps.profile && masterid === userId) await this.navigation.navigateForward('/biz-or-host');
      void this.lock.loadingEnd();
    } catch (error) {
      await this.lock.free();
      const refusal = refusals[(error as { code: keyof typeof refusals }).code];
      if (!refusal) return this.utilHelper.presentToast('Error_Email', 'middle');
      const [field, why] = refusal;
      password.value.set('');
      this.loginForm[field].refuse(why);
    }
  }

  protected doCreateBizHost() {
    this.utilHelper.btnFeedback(tick);
    return this.navigation.navigateForward('/biz-or-host');
  }

  protected doForgotId = () => this.find(forgotten.email);
  protected doForgotPwd = () => this.find(forgotten.password);

  private find(flg: OneOf<typeof forgotten>) {
    this.utilHelper.btnFeedback(tick);
    return this.param.openPage('login/findbiz', { flg, prev: 'login/biz' });
  }
}
