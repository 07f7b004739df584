import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { close } from 'ionicons/icons';

/** The bar over what a full-screen popup shows: a way out, its title, and room at the end. */
@Component({
  selector: 'app-over-bar',
  imports: [IonIcon, TranslatePipe],
  template: `
    <button type="button" [attr.aria-label]="'Close' | translate" (click)="left.emit()">
      <ion-icon name="close" aria-hidden="true" />
    </button>
    @if (title()) {
      <h1>{{ title() }}</h1>
    }
    <ng-content />
  `,
  styles: `
    :host {
      position: absolute;
      z-index: 1;
      inset: 0 0 auto;
      display: flex;
      align-items: center;
      padding: var(--ion-safe-area-top, 0) var(--z-space-2) 0;
      background: var(--z-veil);
    }

    button {
      width: var(--z-touch);
      height: var(--z-touch);
      font-size: var(--z-space-6);
    }

    h1 {
      margin: 0;
      font-size: var(--z-type-l);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OverBar {
  readonly title = input('');
  readonly left = output();

  constructor() {
    addIcons({ close });
  }
}
