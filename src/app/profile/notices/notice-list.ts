import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { FeedEnd } from '@app/common/lists/feed-end';
import { NearRows } from '@app/common/lists/near-rows';
import type { OffsetFeed } from '@app/common/lists/offset-feed';
import { EmptyNote } from '@app/common/ui/empty-note';
import { When } from '@app/common/ui/when';
import type { Notice } from '@app/core/company';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { WrittenIn } from '@app/core/language/written-in';
import type { Live } from '@app/core/live';

/** What a company tells its visitors, on its profile. */
@Component({
  selector: 'app-notice-list',
  imports: [EmptyNote, FeedEnd, NearRows, TranslatePipe, When, WrittenIn],
  template: `
    <button *appNear="let notice of feed().rows()" type="button" (click)="open.emit(notice)">
      <b class="one-line" [attr.lang]="notice().title | writtenIn">{{ notice().title }}</b>
      <span class="two-lines" [attr.lang]="notice().content | writtenIn">{{ notice().content }}</span>
      <time>{{ notice().createddate | when: 'ago' }}</time>
    </button>
    @if (feed().empty()) {
      <app-empty-note [text]="'CLUB_NOTICE_NULL' | translate" />
    } @else if (!feed().rows().length) {
      <app-feed-end [feed]="feed()" />
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--z-space-3);
    }

    button {
      display: grid;
      gap: var(--z-space-1);
      padding: var(--z-space-4);
      text-align: start;
      background: var(--z-surface);
      border-radius: var(--z-radius-m);
      box-shadow: var(--z-shadow);
    }

    span,
    time {
      font-size: var(--z-type-s);
      color: var(--z-text-soft);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoticeList {
  readonly feed = input.required<OffsetFeed<Live<Notice>>>();
  readonly open = output<Live<Notice>>();
}
