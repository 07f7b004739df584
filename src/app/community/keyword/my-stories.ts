import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { AuthorStories, AuthorStoryList } from '@app/common/stories/author-stories';
import type { StoryPlace } from '@app/common/stories/story-actions';
import { DatahelperProvider } from '@app/core/session/datahelper';

/** A person's own stories: those that they have pinned, and the latest of the others. */
@Component({
  selector: 'app-my-stories',
  imports: [AuthorStoryList],
  template: `<app-author-stories [stories]="stories" [place]="place()" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyStories {
  readonly place = input.required<StoryPlace>();
  protected readonly stories = new AuthorStories(inject(DatahelperProvider).getMyAcctId, { pageSize: Infinity });

  constructor() {
    void this.stories.load();
  }
}
