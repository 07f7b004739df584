import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { WrittenIn } from '@app/core/language/written-in';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { addIcons } from 'ionicons';
import { chevronBack, close } from 'ionicons/icons';
import { Name } from './name';

/** The bar on top of a page: a way back, whom or what the page is about, and room for the page's own buttons. */
@Component({
  selector: 'app-page-bar',
  imports: [IonToolbar, IonButtons, IonButton, IonIcon, IonTitle, Name, TranslatePipe, WrittenIn],
  template: `
    <ion-toolbar>
      <ion-buttons slot="start">
        <ion-button class="back" [attr.aria-label]="'Close' | translate" (click)="back.emit()">
          <ion-icon slot="icon-only" aria-hidden="true" [name]="modal() ? 'close' : 'chevron-back'" />
        </ion-button>
        <ng-content select="app-avatar" />
      </ion-buttons>
      <ion-title (click)="titleTap.emit()">
        <span class="two-lines" role="heading" aria-level="1" [attr.lang]="written() ? (title() | writtenIn) : null"><app-name [of]="title()" /></span>
        <ng-content select="app-missing-note" />
      </ion-title>
      <ion-buttons slot="end"><ng-content /></ion-buttons>
    </ion-toolbar>
  `,
  styles: `
    ion-toolbar {
      --border-width: 0;
      --min-height: 52px;
    }

    /* In the middle, between as much room as the buttons take; the bar grows with it. */
    ion-title {
      position: static;
      width: auto;
      height: auto;
      padding: var(--z-space-1) 0 var(--z-space-1) calc((var(--buttons, 1) - 1) * var(--z-touch));
      text-align: center;
    }

    .two-lines {
      line-height: 1.25;
      text-wrap: balance;
      white-space: normal;
    }

    [slot='end'] {
      min-width: var(--z-touch);
    }

    .back {
      width: var(--z-touch);
      height: var(--z-touch);
      color: var(--z-text);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PageBar {
  /** Text as it is shown. */
  readonly title = input('');
  /** Someone wrote that title, in their language. */
  readonly written = input(false, { transform: booleanAttribute });
  /** A page that stands over another one closes; others go back. */
  readonly modal = input(false);
  readonly back = output();
  readonly titleTap = output();

  constructor() {
    addIcons({ chevronBack, close });
  }
}
