import { afterNextRender, ChangeDetectionStrategy, Component, inject, output } from '@angular/core';
import { HttpSendProvider } from '@app/core/api/http-send';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { IonButton } from '@ionic/angular/ion-button';
import { hasJustFailed } from '../lists/loading';
import { LineIcon } from './line-icon';
import { onReturn } from './near-screen';

/** Stands where a list failed to load. A tap tries again, and so does whoever comes to it later or back to a network. */
@Component({
  selector: 'app-retry-row',
  imports: [IonButton, LineIcon, TranslatePipe],
  template: `
    <p data-looked-at role="status">{{ 'NETWORK_FAIL' | translate }}</p>
    <ion-button fill="outline" (click)="tryAgain()">
      <app-line-icon slot="start" name="again" />
      <span>{{ 'RETRY' | translate }}</span>
    </ion-button>
  `,
  styleUrl: './list-note.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RetryRow {
  readonly retry = output();
  private readonly httpSendProvider = inject(HttpSendProvider);

  constructor() {
    onReturn(() => this.tryAgain());
    // The list had failed before its part of the page was chosen.
    if (!hasJustFailed()) afterNextRender(() => this.tryAgain());
  }

  protected tryAgain() {
    this.httpSendProvider.askAgain();
    this.retry.emit();
  }
}
