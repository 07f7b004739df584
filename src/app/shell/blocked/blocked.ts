import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { blockReasons, ParamProvider } from '@app/core/param/param';
import { AppAssets } from '@app/core/static/app-assets';
import { hideSplash } from '@app/device/splash';
import { IonContent } from '@ionic/angular/ion-content';

const reasons: Record<number, TextKey> = {
  [blockReasons.oldAndroid]: 'Block_android_app_version',
  [blockReasons.oldIos]: 'Block_ios_app_version',
};

/** The end of the road on a phone whose system is too old. */
@Component({
  selector: 'app-block-app',
  imports: [IonContent, TranslatePipe],
  template: `
    <ion-content>
      <div class="body">
        <img [src]="ass.alert_red" alt="" />
        <h1>{{ 'Limit_Virtual_App_Txt' | translate }}</h1>
        @if (reason) {
          <p>{{ reason | translate }}</p>
        }
      </div>
    </ion-content>
  `,
  styleUrl: './blocked.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class BlockedPage {
  protected readonly ass = AppAssets;
  protected readonly reason = reasons[inject(ParamProvider).block_reason];

  ionViewDidEnter() {
    setTimeout(hideSplash, 1500);
  }
}
