import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { ParamProvider } from '@app/core/param/param';
import { mailVerified } from '@app/core/session/account';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { SocialLoginProvider } from '@app/core/signin/social-login';
import { UtilHelper } from '@app/core/ui/util-helper';
import { IonButton } from '@ionic/angular/ion-button';

/** Reminds agencies and hosts to prove their e-mail address, and sends the mail for it again. */
@Component({
  selector: 'app-mail-check',
  imports: [IonButton, TranslatePipe],
  template: `
    @if (datahelper.getMailFlg() !== verified) {
      <section>
        @if (!brief()) {
          <b>{{ email() }} ({{ 'Mail_State1' | translate }})</b>
        }
        @if (param.locale_ui() === 'ko') {
          <p>{{ email() }}{{ 'For_Biz_Email_Need' | translate }}</p>
        } @else {
          <p>{{ 'For_Biz_Email_Need' | translate }}{{ email() }}</p>
        }
        @if (mail_off()) {
          <p>{{ 'Mail_Verify_Txt3' | translate }}</p>
        } @else {
          <p>{{ 'Mail_Verify_Txt' | translate }}</p>
          <ion-button fill="outline" (click)="doRetryEmail()">{{ 'Mail_Verify_Retry' | translate }}</ion-button>
        }
      </section>
    }
  `,
  styles: `
    :host:empty {
      display: none;
    }

    section {
      display: grid;
      gap: var(--z-space-2);
      justify-items: start;
      padding: var(--z-space-4);
      background: var(--z-love-soft);
      border-radius: var(--z-radius-m);
    }

    p {
      margin: 0;
      font-size: var(--z-type-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MailCheck {
  private readonly sociallogin = inject(SocialLoginProvider);
  private readonly utilHelper = inject(UtilHelper);
  protected readonly datahelper = inject(DatahelperProvider);
  protected readonly verified = mailVerified;

  /** The page has named the address and its state already. */
  readonly brief = input(false, { transform: booleanAttribute });
  protected readonly param = inject(ParamProvider);
  protected readonly email = computed(() => {
    const { acct_type, getBizData, getHostData, social_email } = this.datahelper;
    return String((acct_type() === 'host' ? getHostData() : getBizData())['email'] || social_email);
  });
  /** The mail is on its way: nobody needs the button again. */
  protected readonly mail_off = signal(false);

  protected async doRetryEmail() {
    this.mail_off.set(true);
    try {
      await this.sociallogin.resendEmailVerify();
      this.utilHelper.presentToast('Email_Retry_Done', 'middle');
    } catch (error) {
      this.mail_off.set(false);
      const isTooSoon = (error as { code?: string } | undefined)?.code === 'auth/too-many-requests';
      // Without an error the address has been verified meanwhile.
      this.utilHelper.presentToast(isTooSoon ? 'Email_Retry_Already' : error ? 'Network_Error' : 'Mail_State2', 'middle');
    }
  }
}
