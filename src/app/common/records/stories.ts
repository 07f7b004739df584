import { inject, Injectable } from '@angular/core';
import { DatahelperProvider } from '@app/core/session/datahelper';
import type { Story } from '@app/core/story';
import { LiveRecords } from './live-records';
import { normaliseStory, type StoryRow } from './story';

/** What people tell in the community: `stories.take(row)` answers the live record that all pages share. */
@Injectable({ providedIn: 'root' })
export class Stories extends LiveRecords<StoryRow, Story> {
  private readonly datahelperProvider = inject(DatahelperProvider);
  override readonly key = ({ idx }: Story) => idx;
  protected override readonly prepared = (row: StoryRow) => normaliseStory(row, this.datahelperProvider);
}
