import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { hashtags } from '@app/common/records/story';
import type { StoryPlace } from '@app/common/stories/story-actions';
import { StoryCard } from '@app/common/stories/story-card';
import { storyFeed } from '@app/common/stories/story-feed';
import { StoryList } from '@app/common/stories/story-list';
import { RetryRow } from '@app/common/ui/retry-row';
import { HttpSendProvider } from '@app/core/api/http-send';
import { ListRecords } from '@app/core/api/list-records';
import type { Live } from '@app/core/live';
import { DatahelperProvider } from '@app/core/session/datahelper';
import type { Story } from '@app/core/story';
import { Pins } from './pins';

/** A person's own stories, with those on top that they have pinned. */
@Component({
  selector: 'app-my-stories',
  imports: [RetryRow, StoryCard, StoryList],
  template: `
    @if (post_fixed_list.state() === 'failed') {
      <app-retry-row (retry)="load()" />
    } @else {
      @for (story of post_fixed_list.rows(); track story) {
        <app-story-card pinned [story]="story" [place]="above()" [label]="label(story())" />
      }
      @if (!post_list.empty() || post_fixed_list.empty()) {
        <app-story-list [feed]="post_list" [place]="below()" [label]="label" />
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
export class MyStories {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly pins = inject(Pins);

  readonly place = input.required<StoryPlace>();
  protected readonly label = (story: Story) => hashtags(story).map((tag) => `#${tag}`).join(' ');

  protected readonly post_fixed_list = this.listOf((acctid) => this.httpSendProvider.send_my_post_fixed_list(acctid));
  /** The latest of the others. */
  protected readonly post_list = this.listOf((acctid) => this.httpSendProvider.send_my_post_list(acctid, 0));

  protected readonly above = computed<StoryPlace>(() => ({
    ...this.place(),
    ownOptions: (story, options) => ({ Post_UnFixed: () => this.unpin(story), ...options }),
  }));
  protected readonly below = computed<StoryPlace>(() => ({
    ...this.place(),
    ownOptions: (story, options) => ({ Post_Fixed: () => this.pin(story), ...options }),
  }));

  constructor() {
    void this.load();
  }

  protected async load() {
    await this.post_fixed_list.restart();
    if (this.post_fixed_list.state() !== 'failed') await this.reload();
  }

  /** A new story is never a pinned one. */
  reload() {
    return this.post_list.restart();
  }

  private async pin(story: Live<Story>) {
    if (await this.pins.pin(story)) move(story, this.post_list, this.post_fixed_list);
  }

  private async unpin(story: Live<Story>) {
    if (await this.pins.unpin(story)) move(story, this.post_fixed_list, this.post_list);
  }

  private listOf(ask: (acctid: number) => ReturnType<HttpSendProvider['send_my_post_fixed_list']>) {
    const load = async () => ListRecords.PostRow.fromJson((await ask(this.datahelperProvider.getMyAcctId())).lists).lists;
    return storyFeed({ load, pageSize: Infinity });
  }
}

type Feed = ReturnType<typeof storyFeed>;

const move = (story: Live<Story>, from: Feed, to: Feed) => {
  from.remove(story().idx);
  to.add(story);
};
