import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { Departure } from '@app/common/session/departure';
import { Avatar } from '@app/common/ui/avatar';
import { oneAtATime } from '@app/core/api/calls';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';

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
  private readonly utilHelper = inject(UtilHelper);
  private readonly departure = inject(Departure);

  protected ask() {
    this.utilHelper.btnFeedback(1);
    this.utilHelper.popupYesNo(4, '', () => oneAtATime(this.leaving, () => this.departure.signOut()));
  }
}
