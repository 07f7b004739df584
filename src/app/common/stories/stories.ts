import { inject, Injectable, signal } from '@angular/core';
import { DatahelperProvider } from '@app/core/session/datahelper';
import type { Live } from '@app/core/live';
import type { Story } from '@app/core/story';
import { Subject } from 'rxjs';
import { normaliseStory, type StoryRow } from './story';

/**
 * One cell for each story, however many pages show it. A cell lasts as long as some page holds it; afterwards nothing of
 * it is kept.
 */
@Injectable({ providedIn: 'root' })
export class Stories {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly cells = new Map<number, WeakRef<Live<Story>>>();
  private readonly unused = new FinalizationRegistry<number>((idx) => {
    if (!this.cells.get(idx)?.deref()) this.cells.delete(idx);
  });

  /** The `idx` of each story that this person deletes; lists take it out. */
  readonly deleted = new Subject<number>();

  /** The cell of a story that has just been received. Pages that show it already follow. */
  take(row: StoryRow): Live<Story> {
    const story = normaliseStory(row, this.datahelperProvider);
    const known = this.cells.get(story.idx)?.deref();
    if (known) {
      known.update((before) => renewed(before, story));
      return known;
    }
    const cell = signal(story);
    this.cells.set(story.idx, new WeakRef(cell));
    this.unused.register(cell, story.idx);
    return cell;
  }
}

/** What the back end says now, but for what it can't know yet, and in the language in which the story is being read. */
export const renewed = (before: Story, now: Story): Story => {
  const { like, likeflg, liking, content, content_ori, trans } = before;
  return {
    ...before,
    ...now,
    ...(liking && { like, likeflg }),
    ...(trans && content_ori === now.content ? { content } : { trans: false }),
  };
};
