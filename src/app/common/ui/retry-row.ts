import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { IonButton } from '@ionic/angular/ion-button';
import { LineIcon } from './line-icon';

/** Stands where a list failed to load; a tap tries again. */
@Component({
  selector: 'app-retry-row',
  imports: [IonButton, LineIcon, TranslatePipe],
  template: `
    <p role="status">{{ 'NETWORK_FAIL' | translate }}</p>
    <ion-button fill="outline" (click)="retry.emit()">
      <app-line-icon slot="start" name="again" />
      {{ 'RETRY' | translate }}
    </ion-button>
  `,
  styleUrl: './list-note.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RetryRow {
  readonly retry = output();
}
