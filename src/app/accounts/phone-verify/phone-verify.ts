import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { Analytics } from '@app/common/analytics/analytics';
import { Page } from '@app/common/page/page';
import { PhoneForm } from '@app/common/phone/phone-form';
import { PageBar } from '@app/common/ui/page-bar';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { filter, firstValueFrom } from 'rxjs';

/** Proves that a phone belongs to the person; only then may they post. */
@Component({
  selector: 'app-phone-verify',
  imports: [IonContent, IonHeader, PageBar, PhoneForm, TranslatePipe],
  template: `
    <ion-header>
      <app-page-bar [title]="'Phone_Verify' | translate" (back)="close()" />
    </ion-header>
    <ion-content class="ion-padding" [scrollY]="scrolls()">
      <app-phone-form (verified)="finish()" />
    </ion-content>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class PhoneVerifyPage extends Page<'util/phone-verify'> {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly router = inject(Router);

  constructor() {
    super();
    inject(Analytics).count('verify_enter_phone_num');
  }

  protected async finish() {
    this.datahelperProvider.setCommuRefreshFlg('-1');
    this.datahelperProvider.setChallRefreshFlg(true);
    this.utilHelper.presentToast('Phone_Verify_Done', 'middle');
    const left = firstValueFrom(this.router.events.pipe(filter((event) => event instanceof NavigationEnd)));
    await this.close();
    await left;
    // What took a proven phone goes on.
    await this.record.callback?.(true);
  }
}
