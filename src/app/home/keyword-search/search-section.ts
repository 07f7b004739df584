import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ListSection } from '@app/common/lists/list-section';
import type { OffsetFeed } from '@app/common/lists/offset-feed';
import { RetryRow } from '@app/common/ui/retry-row';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { IonButton } from '@ionic/angular/ion-button';

type List = {
  rows: () => readonly unknown[];
  state: () => ReturnType<OffsetFeed<unknown>['state']>;
  more: () => Promise<void>;
};

/** A list of the search with its heading. It grows when people ask for more, and isn't there when it has nothing. */
@Component({
  selector: 'app-search-section',
  imports: [IonButton, ListSection, RetryRow, TranslatePipe],
  template: `
    @let state = list().state();
    @if (list().rows().length || state !== 'ended') {
      <app-list-section [heading]="heading()">
        <ng-content />
        @if (state === 'failed') {
          <app-retry-row (retry)="list().more()" />
        } @else if (!list().rows().length) {
          <div class="ghost"></div>
        } @else if (state !== 'ended') {
          <ion-button fill="outline" expand="block" [disabled]="state === 'loading'" (click)="list().more()">
            {{ 'More_Result' | translate }}
          </ion-button>
        }
      </app-list-section>
    }
  `,
  styles: `
    :host:empty {
      display: none;
    }

    .ghost {
      height: var(--expected, 64px);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchSection {
  readonly heading = input.required<TextKey>();
  readonly list = input.required<List>();
}
