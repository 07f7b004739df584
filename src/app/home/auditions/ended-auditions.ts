import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { AuditionCard } from '@app/common/cards/audition-card';
import { FeedEnd } from '@app/common/lists/feed-end';
import { ListSection } from '@app/common/lists/list-section';
import { NearRows } from '@app/common/lists/near-rows';
import type { OffsetFeed } from '@app/common/lists/offset-feed';
import type { ListedAudition } from '@app/core/audition';

/** Auditions that are over: who was looked for, and whether the results are out. They grow as people read on. */
@Component({
  selector: 'app-ended-auditions',
  imports: [AuditionCard, FeedEnd, ListSection, NearRows],
  template: `
    @if (feed().rows().length) {
      <app-list-section heading="End_Audition_List">
        <app-audition-card
          *appNear="let audition of feed().rows(); key: 'idx'"
          ended
          [audition]="audition"
          (open)="open.emit(audition)"
        />
      </app-list-section>
    }
    @if (feed().rows().length || feed().state() === 'failed') {
      <app-feed-end [feed]="feed()" />
    }
  `,
  styles: `
    :host:empty {
      display: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EndedAuditions {
  readonly feed = input.required<OffsetFeed<ListedAudition>>();
  readonly open = output<{ idx: number }>();
}
