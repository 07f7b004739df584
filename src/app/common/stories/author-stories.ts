import { ChangeDetectionStrategy, Component, computed, effect, inject, input, untracked } from '@angular/core';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { Live } from '@app/core/live';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import type { Story } from '@app/core/story';
import { hashtags } from '../records/story';
import { RetryRow } from '../ui/retry-row';
import { Pins } from './pins';
import type { StoryPlace } from './story-actions';
import { StoryCard } from './story-card';
import { storyFeed } from './story-feed';
import { StoryList } from './story-list';

/** What somebody has told: on top what they have pinned there, then the others, the latest first. */
export class AuthorStories {
  private readonly pins = inject(Pins);
  readonly pinned;
  readonly others;
  private readonly isFan;
  /** Whether its reader was a fan when it was loaded last. */
  private toldToFan?: boolean;

  constructor(author: () => number, pages: { cap?: number; pageSize?: number } = { cap: AppAssets.MAX_TAB_CNT }) {
    const httpSendProvider = inject(HttpSendProvider);
    this.pinned = storyFeed({
      load: async () => (await httpSendProvider.send_my_post_fixed_list(author())).lists,
      pageSize: Infinity,
    });
    const { getMyStarIdx, isMe } = inject(DatahelperProvider);
    this.others = storyFeed({
      load: async (page) => (await httpSendProvider.send_my_post_list(author(), page)).lists,
      // A new story is never a pinned one.
      gains: () => isMe(author()),
      ...pages,
    });

    this.isFan = computed(() => getMyStarIdx().includes(author()));
    // Fans are told more.
    effect(() => this.isFan() && this.toldToFan === false && untracked(() => void this.load()));
  }

  async load() {
    this.toldToFan = this.isFan();
    await this.pinned.restart();
    if (this.pinned.state() !== 'failed') await this.others.restart();
  }

  async pin(story: Live<Story>) {
    if (await this.pins.pin(story)) move(story, this.others, this.pinned);
  }

  async unpin(story: Live<Story>) {
    if (await this.pins.unpin(story)) move(story, this.pinned, this.others);
  }
}

type Feed = AuthorStories['pinned'];

const move = (story: Live<Story>, from: Feed, to: Feed) => {
  from.remove(story().idx);
  to.add(story);
};

/** Somebody's stories on a page, which has made and loads them. Authors pin and unpin their own. */
@Component({
  selector: 'app-author-stories',
  imports: [RetryRow, StoryCard, StoryList],
  template: `
    @let pinned = stories().pinned;
    @let others = stories().others;
    @if (pinned.state() === 'failed') {
      <app-retry-row (retry)="stories().load()" />
    }
    @if (pinned.state() !== 'failed' || pinned.rows().length || others.rows().length) {
      @for (story of pinned.rows(); track story) {
        <app-story-card pinned [story]="story" [place]="above()" [label]="label(story())" />
      }
      @if (!others.empty() || pinned.empty()) {
        <app-story-list [feed]="others" [place]="below()" [label]="label" />
      }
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
export class AuthorStoryList {
  readonly stories = input.required<AuthorStories>();
  readonly place = input.required<StoryPlace>();
  protected readonly label = (story: Story) => hashtags(story).map((tag) => `#${tag}`).join(' ');

  protected readonly above = computed<StoryPlace>(() => ({
    ...this.place(),
    ownOptions: (story, options) => ({ Post_UnFixed: () => this.stories().unpin(story), ...options }),
  }));
  protected readonly below = computed<StoryPlace>(() => ({
    ...this.place(),
    ownOptions: (story, options) => ({ Post_Fixed: () => this.stories().pin(story), ...options }),
  }));
}
