import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { periods, stages } from '@app/common/records/challenges';
import type { Challenge } from '@app/core/challenge';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { ParamProvider } from '@app/core/param/param';

type Standing = Pick<Challenge, 'timeflg' | 'tround' | 'tstate' | 'reviewflg'>;

const states: Record<number, TextKey> = { [stages.voting]: 'Round_State2', [stages.counting]: 'Round_State3' };

/** Where a survival challenge stands: what is said of it as a whole, or what goes on in its round. */
export const standing = ({ timeflg, tround, tstate, reviewflg }: Standing): { whole: TextKey } | { state: TextKey } => {
  if (timeflg === periods.ahead) return { whole: 'Tour_Ready' };
  if (timeflg === periods.over || tstate === stages.ended) return { whole: 'Tour_End' };
  if (reviewflg === 1 && tround === 1 && tstate === stages.uploading) return { whole: 'Tour_Review' };
  return { state: states[tstate] ?? 'Round_State1' };
};

/** Says in a few words where a survival challenge stands: "Round 2 - Voting open". */
@Component({
  selector: 'app-stage-name',
  imports: [TranslatePipe],
  template: `
    @let now = name();
    @if ('whole' in now) {
      {{ now.whole | translate }}
    } @else {
      {{ 'Round_N' | translate: { n: challenge().tround || 1 } }}{{ param.inLanguage(' ', ' - ') }}{{ now.state | translate }}
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StageName {
  readonly challenge = input.required<Challenge>();
  protected readonly param = inject(ParamProvider);
  protected readonly name = computed(() => standing(this.challenge()));
}
