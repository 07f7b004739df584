import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { wait } from '@app/common/page/timers';
import { Avatar } from '@app/common/ui/avatar';
import { oneAtATime } from '@app/core/api/calls';
import { HttpSendProvider } from '@app/core/api/http-send';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { FcmProvider } from '@app/core/push/fcm';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { NaverLoginBridge } from '@app/core/signin/naver-login-bridge';
import { SocialLoginProvider } from '@app/core/signin/social-login';
import { UtilHelper } from '@app/core/ui/util-helper';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';

const kits = ['unknown', 'email', 'facebook', 'google', 'kakao', 'apple', 'naver'];
const naverKit = 6;

/** Who is signed in on this phone, and the way out. */
@Component({
  selector: 'app-member-view',
  imports: [Avatar, IonButton, IonContent, TranslatePipe],
  template: `
    <ion-content>
      <app-avatar size="large" [src]="datahelper.getMyMainAvatar()" [name]="datahelper.getMyName()" />
      <h1>{{ datahelper.getMyName() }}</h1>
      @if (datahelper.acct_type() !== 'biz') {
        <p>{{ datahelper.getMySPstring() }}&nbsp;SP</p>
      }
      <ion-button fill="outline" [disabled]="leaving()" (click)="ask()">{{ 'Logout' | translate }}</ion-button>
    </ion-content>
  `,
  styleUrl: './member-view.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MemberView {
  protected readonly datahelper = inject(DatahelperProvider);
  protected readonly leaving = signal(false);
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly fcm = inject(FcmProvider);
  private readonly naver = inject(NaverLoginBridge);
  private readonly sociallogin = inject(SocialLoginProvider);

  protected ask() {
    this.utilHelper.btnFeedback(1);
    this.utilHelper.popupYesNo(4, '', () => oneAtATime(this.leaving, () => this.onLogout()));
  }

  /** The start-up road opens the login page once the sign-in has ended. */
  private async onLogout() {
    const acctid = this.datahelper.getMyAcctId();
    const kit = this.datahelper.social_type;
    await this.utilHelper.loadingProgress2();
    await this.httpSendProvider.send_logout_account(acctid);
    this.datahelper.acct_logout = true;
    this.httpSendProvider.setLoginCheckVote(0);
    this.fcm.fireLog(`logout_type_${kits[kit] ?? 'unknown'}`, { acctid });
    await Promise.all([this.leave(kit), wait(2500)]);
    await this.utilHelper.loadingEnd();
    this.utilHelper.presentToast('LOGOUT_DONE', 'middle');
  }

  private async leave(kit: number) {
    await this.utilHelper.doLogout();
    if (kit !== naverKit) return;
    await this.naver.logout();
    await this.sociallogin.doEmailLogout();
  }
}
