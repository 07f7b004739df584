import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { auditionState } from '@app/core/audition';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { WrittenIn } from '@app/core/language/written-in';
import { AppAssets } from '@app/core/static/app-assets';
import { Picture } from '../ui/picture';
import { When } from '../ui/when';

/** An audition, or a curation, which says its text as `content` and has neither a state nor scraps. */
export type AuditionOnCard = {
  image?: string[];
  genreimg?: string;
  enddate: string;
  dday: number;
  title: string;
  /** Who looks for someone. */
  name?: string;
  comment?: string;
  content?: string;
  statecd?: string;
  scrapcnt?: number;
};

/**
 * An audition or a curation in a list: `<app-audition-card [audition]="row" (open)="…" />`. With the class `upright` it
 * is a poster with its title below.
 */
@Component({
  selector: 'app-audition-card',
  imports: [Picture, TranslatePipe, When, WrittenIn],
  templateUrl: './audition-card.html',
  styleUrl: './audition-card.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AuditionCard {
  readonly audition = input.required<AuditionOnCard>();
  /** Stands among those that are over: dimmed, and it says whether the results are out. */
  readonly ended = input(false, { transform: booleanAttribute });
  /** From this many days before its end an audition counts them down. */
  readonly soon = input(15);
  /** Says who looks for someone, where that isn't plain from the page. */
  readonly named = input(true);
  readonly open = output();
  protected readonly scarp = AppAssets.scarp;

  protected readonly left = computed(() => {
    const { dday } = this.audition();
    return !this.ended() && dday >= 1 && dday <= this.soon() ? dday : 0;
  });
  protected readonly state = computed(() => {
    const { dday, statecd } = this.audition();
    if (this.ended() && statecd !== auditionState.open) return 'Audition_State3';
    return dday >= 0 ? 'Audition_State1' : 'Audition_State2';
  });
}
