import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { refresh } from 'ionicons/icons';

/** Stands where a list failed to load; a tap tries again. */
@Component({
  selector: 'app-retry-row',
  imports: [IonButton, IonIcon, TranslatePipe],
  template: `
    <p role="status">{{ 'NETWORK_FAIL' | translate }}</p>
    <ion-button fill="outline" (click)="retry.emit()">
      <ion-icon slot="start" name="refresh" aria-hidden="true" />
      {{ 'RETRY' | translate }}
    </ion-button>
  `,
  styles: `
    :host {
      display: grid;
      justify-items: center;
      gap: var(--z-space-3);
      padding: var(--z-space-6) var(--z-space-5);
      text-align: center;
    }

    p {
      margin: 0;
      color: var(--z-text-soft);
      font-size: var(--z-type-m);
      white-space: pre-line;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RetryRow {
  readonly retry = output();

  constructor() {
    addIcons({ refresh });
  }
}
