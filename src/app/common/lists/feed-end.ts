import { ChangeDetectionStrategy, Component, effect, input } from '@angular/core';
import { Timers } from '@app/common/page/timers';
import { nearScreen } from '@app/common/ui/near-screen';
import { RetryRow } from '@app/common/ui/retry-row';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import type { OffsetFeed } from './offset-feed';

/** Rows that have just come push the end away; only then is it known whether it is still near. */
const settled = 100;

/** The end of a growing list: asks for more as it comes near, and offers another try after a failure. */
@Component({
  selector: 'app-feed-end',
  imports: [IonSpinner, RetryRow],
  template: `
    @switch (feed().state()) {
      @case ('failed') {
        <app-retry-row (retry)="feed().more()" />
      }
      @case ('ended') {}
      @default {
        <!-- One that turns where nobody sees it costs something in every frame. -->
        <ion-spinner name="crescent" aria-hidden="true" [paused]="!near()" />
      }
    }
  `,
  styles: `
    /* It reaches up over the last rows, so that it shows before they end. Nothing moves when the list is over. */
    :host {
      display: block;
      min-height: calc(400px + var(--z-space-6) * 3);
      padding-top: 400px;
      margin-top: -400px;
      overflow-anchor: none;
      text-align: center;
      pointer-events: none;
    }

    app-retry-row {
      pointer-events: auto;
    }

    ion-spinner {
      margin: var(--z-space-6);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FeedEnd {
  readonly feed = input.required<Pick<OffsetFeed<unknown>, 'state' | 'more'>>();

  protected readonly near = nearScreen();

  constructor() {
    const timers = new Timers();
    effect((stop) => {
      if (this.near() && this.feed().state() === 'idle') stop(timers.after(settled, () => this.feed().more()));
    });
  }
}
