import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import type { Live } from '@app/core/live';
import type { Story } from '@app/core/story';
import { FeedEnd } from '../lists/feed-end';
import { NearRows } from '../lists/near-rows';
import type { OffsetFeed } from '../lists/offset-feed';
import { EmptyNote } from '../ui/empty-note';
import type { StoryPlace } from './story-actions';
import { StoryCard } from './story-card';
import { StoryGhosts } from './story-ghosts';

/**
 * The stories of a feed, and what stands there while they load, when there are none, and when they can't be loaded.
 * Its content belongs to the note that there are none.
 */
@Component({
  selector: 'app-story-list',
  imports: [EmptyNote, FeedEnd, NearRows, StoryCard, StoryGhosts, TranslatePipe],
  template: `
    <app-story-card
      *appNear="let story of feed().rows()"
      [story]="story"
      [place]="place()"
      [label]="label()?.(story())"
      (tag)="tag.emit($event)"
    />
    @if (!feed().rows().length) {
      @switch (feed().state()) {
        @case ('failed') {}
        @case ('ended') {
          <app-empty-note [text]="empty() | translate"><ng-content /></app-empty-note>
        }
        @default {
          <app-story-ghosts />
        }
      }
    }
    @if (feed().rows().length || feed().state() === 'failed') {
      <app-feed-end [feed]="feed()" />
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--z-space-2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StoryList {
  readonly feed = input.required<OffsetFeed<Live<Story>>>();
  readonly place = input.required<StoryPlace>();
  /** What stands under the names in place of tags that can be tapped. */
  readonly label = input<(story: Story) => string>();
  readonly empty = input<TextKey>('POST_LIST_NULL');
  readonly tag = output<string>();
}
