import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { Departure } from '@app/common/session/departure';
import { Page } from '@app/common/page/page';
import { Avatar } from '@app/common/ui/avatar';
import { PageBar } from '@app/common/ui/page-bar';
import { oneAtATime } from '@app/core/api/calls';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

/** Who is signed in on this phone, and the way out. */
@Component({
  selector: 'app-config',
  imports: [Avatar, IonButton, IonContent, IonHeader, PageBar, TranslatePipe],
  template: `
    <ion-header><app-page-bar [title]="'Config' | translate" (back)="close()" /></ion-header>
    <ion-content [scrollY]="scrolls()">
      <app-avatar size="large" [src]="datahelper.getMyMainAvatar()" [name]="datahelper.getMyName()" />
      <h1>{{ datahelper.getMyName() }}</h1>
      @if (datahelper.acct_type() !== 'biz') {
        <p>{{ datahelper.getMySPstring() }}&nbsp;SP</p>
      }
      @if (datahelper.isMember()) {
        <ion-button fill="outline" [disabled]="leaving()" (click)="ask()">{{ 'Logout' | translate }}</ion-button>
      }
    </ion-content>
  `,
  styleUrl: './config.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ConfigPage extends Page<'config'> {
  protected readonly datahelper = inject(DatahelperProvider);
  protected readonly leaving = signal(false);
  private readonly departure = inject(Departure);

  protected ask() {
    this.utilHelper.btnFeedback(1);
    this.utilHelper.popupYesNo(4, '', () => oneAtATime(this.leaving, () => this.departure.signOut()));
  }
}
