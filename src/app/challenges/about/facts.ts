import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { periods } from '@app/common/records/challenges';
import { When } from '@app/common/ui/when';
import type { Challenge } from '@app/core/challenge';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { video } from '@app/core/pictures';
import { AppAssets } from '@app/core/static/app-assets';

const { tour, video2, photo2 } = AppAssets;
const kinds = {
  survival: { icon: tour, name: 'Challenge_Type2' },
  video: { icon: video2, name: 'Clg_Video' },
  photo: { icon: photo2, name: 'Clg_Img' },
} as const satisfies Record<string, { icon: string; name: TextKey }>;

/** Whether a challenge takes photos or a video. */
export const mediumOf = ({ type }: Pick<Challenge, 'type'>) => (Number(type) === video ? 'video' : 'photo');

/** How many take part in a challenge, of which kind it is, and when it begins or ends. */
@Component({
  selector: 'app-challenge-facts',
  imports: [TranslatePipe, When],
  template: `
    @let clg = challenge();
    <span>
      <img alt="" width="16" height="16" [src]="ass.my3" />
      @if (ahead()) {
        {{ 'Challenge_Ready' | translate }}&nbsp;&nbsp;<b>D - {{ clg.sday }}</b>
      } @else {
        {{ clg.cnt || 0 }}{{ (clg.timeflg === over ? 'Challenge_End_Count' : 'Challenge_Count') | translate }}
      }
    </span>
    <span>
      <img alt="" width="16" height="16" [src]="kinds[kind()].icon" />
      {{ kinds[kind()].name | translate }}
    </span>
    <span>
      <img alt="" width="16" height="16" [src]="ass.date2" />
      {{ ahead() ? '' : '~ ' }}{{ (ahead() ? clg.startdate : clg.enddate) | when: 'due3' }}
    </span>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--z-space-1) var(--z-space-3);
      font-size: var(--z-type-s);
      color: var(--z-text-soft);
    }

    span {
      display: flex;
      gap: var(--z-space-1);
      align-items: center;
    }

    /* How many take part has a line of its own. */
    span:first-child {
      flex-basis: 100%;
    }

    b {
      color: var(--z-accent);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChallengeFacts {
  readonly challenge = input.required<Challenge>();
  readonly kind = input.required<keyof typeof kinds>();
  protected readonly ahead = computed(() => this.challenge().timeflg === periods.ahead);
  protected readonly over = periods.over;
  protected readonly kinds = kinds;
  protected readonly ass = AppAssets;
}
