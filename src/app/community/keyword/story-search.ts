import { ChangeDetectionStrategy, Component, computed, inject, input, output, signal } from '@angular/core';
import { ListSection } from '@app/common/lists/list-section';
import { notBlocked } from '@app/common/records/people';
import { canSee } from '@app/common/records/story';
import type { StoryPlace } from '@app/common/stories/story-actions';
import { storyFeed } from '@app/common/stories/story-feed';
import { StoryList } from '@app/common/stories/story-list';
import { TrendingTags } from '../trending-tags';
import { TagChips } from '@app/common/ui/tag-chips';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { Live } from '@app/core/live';
import { DatahelperProvider } from '@app/core/session/datahelper';
import type { Story } from '@app/core/story';
import { Pins } from '@app/common/stories/pins';

/** Finds stories by a tag, typed or taken from those that are used most. */
@Component({
  selector: 'app-story-search',
  imports: [ListSection, StoryList, TagChips],
  templateUrl: './story-search.html',
  styleUrl: './story-search.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StorySearch {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly pins = inject(Pins);
  protected readonly trending = inject(TrendingTags);
  private readonly notBlocked = notBlocked(this.datahelperProvider);

  readonly place = input.required<StoryPlace>();
  /** Something else stands in the field by now. */
  readonly outdated = input(false);
  /** A tag to search for. */
  readonly choose = output<string>();
  /** A story that its author pins here has gone up to their own. */
  protected readonly found = computed<StoryPlace>(() => ({
    ...this.place(),
    ownOptions: (story, options) => ({ Post_Fixed: () => this.pin(story), ...options }),
  }));
  /** What the stories on show were found by. */
  protected readonly hashtag = signal('');
  protected readonly label = () => `#${this.hashtag()}`;

  /** The best fifteen. What is for fans only isn't found by others. */
  protected readonly post_list = storyFeed({
    load: async () => (await this.httpSendProvider.send_post_hashtag_list(this.me(), 0, this.hashtag())).lists,
    keep: (story) => this.notBlocked(story) && canSee(story, this.me(), []),
    gains: () => !!this.hashtag(),
    pageSize: Infinity,
  });

  constructor() {
    this.trending.follow();
  }

  /** Tags are shown with a mark before them, which some people type too. */
  sendSearchKeyword(tag: string) {
    this.hashtag.set(tag.replace(/^#(?=.)/, ''));
    void this.post_list.restart(this.hashtag());
  }

  private async pin(story: Live<Story>) {
    if (await this.pins.pin(story)) this.post_list.remove(story().idx);
  }

  private me() {
    return this.datahelperProvider.getMyAcctId();
  }
}
