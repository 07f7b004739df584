import { ChangeDetectionStrategy, Component, input, type Signal } from '@angular/core';
import { RetryRow } from '@app/common/ui/retry-row';
import { AppAssets } from '@app/core/static/app-assets';
import { IonInfiniteScroll } from '@ionic/angular/ion-infinite-scroll';
import { IonInfiniteScrollContent } from '@ionic/angular/ion-infinite-scroll-content';

/** An `OffsetFeed` or a `SliceList`. */
type Growing = { state: Signal<'idle' | 'loading' | 'failed' | 'ended'>; more: () => unknown };

/** The end of a growing list: asks for more as it comes near, and offers another try after a failure. */
@Component({
  selector: 'app-feed-end',
  imports: [IonInfiniteScroll, IonInfiniteScrollContent, RetryRow],
  template: `
    @if (feed().state() === 'failed') {
      <app-retry-row (retry)="feed().more()" />
    }
    <ion-infinite-scroll
      [threshold]="threshold"
      [disabled]="feed().state() === 'ended' || feed().state() === 'failed'"
      (ionInfinite)="more($event.target)"
    >
      <ion-infinite-scroll-content loadingSpinner="crescent" />
    </ion-infinite-scroll>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FeedEnd {
  readonly feed = input.required<Growing>();
  protected readonly threshold = AppAssets.threshold;

  protected async more(scroll: HTMLIonInfiniteScrollElement) {
    await this.feed().more();
    await scroll.complete();
  }
}
