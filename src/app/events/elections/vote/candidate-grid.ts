import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { Picture } from '@app/common/ui/picture';
import { Pops } from '@app/common/ui/pops';
import { ParamProvider } from '@app/core/param/param';
import type { Star } from './candidates';
import type { Picks } from './picks';

/** No more are shown. */
const most = 40;

/** Everybody who can be picked, in rows of four. */
@Component({
  selector: 'app-candidate-grid',
  imports: [Picture, Pops],
  template: `
    @for (star of shown(); track star.idx) {
      @let picked = picks().has(star);
      <button type="button" [class.out]="star.aliveflg !== 1" [class.picked]="picked" [appPops]="picked" [attr.aria-pressed]="picked" (click)="pick.emit(star)">
        <app-picture [src]="star.imagefm" />
        @if (picked) {
          <img alt="" src="assets/qd/pick_ico.png" />
        }
        <span>{{ param.inLanguage(star.name, star.name_en) }}</span>
      </button>
    }
  `,
  styleUrl: './candidate-grid.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CandidateGrid {
  protected readonly param = inject(ParamProvider);
  readonly picks = input.required<Picks>();
  readonly pick = output<Star>();
  protected readonly shown = computed(() => this.picks().candidate_list.slice(0, most));
}
