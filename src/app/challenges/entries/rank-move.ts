import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { AppAssets } from '@app/core/static/app-assets';

type Ranked = { rank?: number; rank_prev?: number };

/** Whether an entry has gone up since the last count, or down. One that stays where it was counts as going up. */
export const moveOf = ({ rank, rank_prev }: Ranked): 'up' | 'down' | undefined => {
  if (!rank || !rank_prev) return undefined;
  return rank_prev >= rank ? 'up' : 'down';
};

const arrows = { up: AppAssets.up_red, down: AppAssets.down_blue };

/** The arrow of an entry that was ranked before. */
@Component({
  selector: 'app-rank-move',
  template: `
    @if (move(); as move) {
      <img width="12" height="12" [alt]="move === 'up' ? '▲' : '▼'" [src]="arrows[move]" />
    }
  `,
  styles: `
    /* As high as its arrow, so that names with one and without stand on one line. */
    :host {
      line-height: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RankMove {
  readonly entry = input.required<Ranked>();
  protected readonly move = computed(() => moveOf(this.entry()));
  protected readonly arrows = arrows;
}
