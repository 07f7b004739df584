import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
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
  styleUrl: './list-note.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RetryRow {
  readonly retry = output();

  constructor() {
    addIcons({ refresh });
  }
}
