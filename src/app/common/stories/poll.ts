import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { When } from '../ui/when';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { WrittenIn } from '@app/core/language/written-in';
import type { Live } from '@app/core/live';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import type { Story } from '@app/core/story';
import { options } from '../records/story';
import { StoryActions } from './story-actions';

/** The options of a story's poll. Who has voted or asked, and everybody once it is over, sees how it stands. */
@Component({
  selector: 'app-poll',
  imports: [TranslatePipe, WrittenIn],
  templateUrl: './poll.html',
  styleUrl: './poll.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Poll {
  readonly story = input.required<Live<Story>>();
  private readonly datahelperProvider = inject(DatahelperProvider);
  protected readonly actions = inject(StoryActions);
  protected readonly ass = AppAssets;
  protected readonly shown = computed(() => this.story()());
  protected readonly counted = computed(() => {
    const shown = this.shown();
    return !!shown.voteflg || !!shown.voteend || this.datahelperProvider.isMe(shown.acctid);
  });
  protected readonly options = computed(() => {
    const all = options(this.shown());
    const sum = all.reduce((sum, { votes }) => sum + votes, 0);
    return all.map((option) => ({ ...option, share: sum && (option.votes / sum) * 100 }));
  });
}

/** Until when people can vote, in a line. */
@Component({
  selector: 'app-poll-state',
  imports: [TranslatePipe, When],
  template: `{{ (story().voteend ? 'Vote_End' : 'Vote_Ing') | translate }}{{ story().voteend ? '' : ' ~ ' + (story().enddate | when: 'due4') }}`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PollState {
  readonly story = input.required<Story>();
}
