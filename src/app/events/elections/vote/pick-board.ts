import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { Star } from './candidates';

/** The round board with its seven slots. Empty ones show that somebody is still missing. */
@Component({
  selector: 'app-pick-board',
  template: `
    @for (star of board(); track $index) {
      <img [class.free]="!star" [alt]="star?.name_en || star?.name || ''" [src]="star?.imagefm2 ?? 'assets/qd/pick_img.png'" />
    }
  `,
  styleUrl: './pick-board.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PickBoard {
  readonly board = input.required<readonly (Star | undefined)[]>();
}
