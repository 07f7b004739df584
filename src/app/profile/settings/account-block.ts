import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { claim, isUnanswered, oneAtATime } from '@app/core/api/calls';
import { refused } from '@app/core/api/command';
import { HttpSendProvider } from '@app/core/api/http-send';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { mailVerified } from '@app/core/session/account';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { signInKinds } from '@app/core/signin/social-user';
import { AppAssets } from '@app/core/static/app-assets';
import { FireBaseService } from '@app/core/talk/firebase-service';
import { losses, questions } from '@app/core/ui/popup-kinds';
import { tick } from '@app/core/ui/touch-feedback';
import { UtilHelper } from '@app/core/ui/util-helper';
import { wait } from '@app/device/wait';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { logoApple, logoFacebook, logoGoogle, mail } from 'ionicons/icons';
import { MailCheck } from '../company/mail-check';
import { Departure } from './departure';

/** How long the talks may take to let go of an account that is gone. */
const patience = 3000;

/** With what somebody signs in: an icon, or a picture of the kit's own. */
const kinds: Record<number, { icon?: string; picture?: string }> = {
  [signInKinds.email]: { icon: 'mail' },
  [signInKinds.facebook]: { icon: 'logo-facebook' },
  [signInKinds.google]: { icon: 'logo-google' },
  [signInKinds.kakao]: { picture: AppAssets.kakao_icon },
  [signInKinds.apple]: { icon: 'logo-apple' },
  [signInKinds.naver]: { picture: AppAssets.naver_icon },
};

/** How this person is signed in, whether their address is verified, and the ways out. */
@Component({
  selector: 'app-account-block',
  imports: [IonIcon, MailCheck, TranslatePipe],
  templateUrl: './account-block.html',
  styleUrl: './account-block.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountBlock {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly departure = inject(Departure);
  private readonly utilHelper = inject(UtilHelper);
  private readonly fbs = inject(FireBaseService);
  private readonly datahelperProvider = inject(DatahelperProvider);

  protected readonly isCompany = this.datahelperProvider.isCompany();
  protected readonly signIn = kinds[this.datahelperProvider.social_type];
  protected readonly byEmail = this.isCompany && this.datahelperProvider.social_type === signInKinds.email;
  protected readonly address = this.datahelperProvider.social_email || this.datahelperProvider.social_name;
  protected readonly isVerified = computed(() => !this.isCompany || this.datahelperProvider.getMailFlg() === mailVerified);
  private readonly leaving = signal(false);

  protected sendLogout() {
    return oneAtATime(this.leaving, async () => {
      this.utilHelper.btnFeedback(tick);
      if (await this.utilHelper.agrees(questions.signOut)) await this.departure.signOut();
    });
  }

  protected sendWithdrawAcct() {
    return oneAtATime(this.leaving, async () => {
      this.utilHelper.btnFeedback(tick);
      const sure = await this.utilHelper.agrees(this.isCompany ? questions.leaveAsCompany : questions.leaveAsUser);
      if (sure && (await this.utilHelper.typesNumber(losses.account, this.datahelperProvider.getMyAcctId()))) await this.withdraw();
    });
  }

  private async withdraw() {
    const acctid = this.datahelperProvider.getMyAcctId();
    await this.utilHelper.loadingProgress2();
    // Where nobody can say it, the person hears of the network.
    const gone = await this.delete(acctid).catch(() => undefined);
    if (!gone) {
      await this.utilHelper.loadingEnd();
      if (gone === false) this.utilHelper.presentToast('WITHDRAW_FAIL', 'middle');
      return;
    }
    // Only who is signed in may change talks.
    await Promise.race([this.fbs.deleteFromAllChat(acctid), wait(patience)]);
    await this.departure.leave('WITHDRAW_DONE');
  }

  /** Answers whether the account is gone. Its last reply may get lost. */
  private async delete(acctid: number) {
    const { send_delete_account_usr, send_delete_account_biz, send_delete_account_host } = this.httpSendProvider;
    const send = { usr: send_delete_account_usr, biz: send_delete_account_biz, host: send_delete_account_host };
    const kind = this.datahelperProvider.acct_type() as keyof typeof send;
    try {
      return !refused(await send[kind].call(this.httpSendProvider, acctid, this.datahelperProvider.getMyName()));
    } catch (failure) {
      if (!isUnanswered(failure)) return false;
      claim(failure);
      const { flag } = await this.httpSendProvider.send_check_firebase_uid(this.datahelperProvider.uid);
      return flag !== 1;
    }
  }

  constructor() {
    addIcons({ logoApple, logoFacebook, logoGoogle, mail });
  }
}
