import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Gate } from '@app/common/gates/gate';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { origins } from '@app/core/param/origins';
import { ParamProvider } from '@app/core/param/param';
import { AppAssets } from '@app/core/static/app-assets';
import { IonButton } from '@ionic/angular/ion-button';

/** The own profile of someone without an account: a place to be filled. */
@Component({
  selector: 'app-guest-view',
  imports: [IonButton, TranslatePipe],
  template: `
    <img [src]="ass.profile_dummy" alt="" />
    <p>{{ 'Guest_Why' | translate }}</p>
    <ion-button (click)="goLoginPage()">{{ 'Go_Login' | translate }}</ion-button>
  `,
  styleUrl: './guest-view.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GuestView {
  protected readonly ass = AppAssets;
  private readonly param = inject(ParamProvider);
  private readonly gate = inject(Gate);

  protected goLoginPage() {
    if (this.param.tab_ui_didenter) void this.gate.signIn(origins.profile);
  }
}
