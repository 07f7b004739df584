import { afterNextRender, ChangeDetectionStrategy, Component, ElementRef, inject, input, model } from '@angular/core';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { UtilHelperLite } from '@app/core/ui/util-helper-lite';
import { AppAssets } from '@app/core/static/app-assets';

/** The rounds of a survival challenge, of which one is shown. The one that runs now is marked. */
@Component({
  selector: 'app-round-tabs',
  imports: [TranslatePipe],
  template: `
    @for (round of rounds(); track round) {
      <button type="button" class="chip" role="tab" [attr.aria-selected]="round === chosen()" (click)="choose(round)">
        {{ 'Round_N' | translate: { n: round } }}
        @if (round === current()) {
          <img alt="" width="8" height="8" [src]="ass.now2" />
        }
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--z-space-2);
      overflow: auto hidden;
      scrollbar-width: none;
    }

    button {
      display: flex;
      flex: none;
      gap: var(--z-space-2);
      align-items: center;
    }
  `,
  host: { role: 'tablist' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RoundTabs {
  private readonly utilHelper = inject(UtilHelperLite);
  /** In the order in which they are shown. */
  readonly rounds = input.required<readonly number[]>();
  readonly current = input.required<number>();
  readonly chosen = model.required<number>();
  protected readonly ass = AppAssets;

  constructor() {
    const row = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // The chosen one stands in the middle, where not all have room.
    afterNextRender(() => {
      const { offsetLeft = 0, offsetWidth = 0 } = row.querySelector<HTMLElement>('[aria-selected="true"]') ?? {};
      row.scrollLeft = offsetLeft - row.offsetLeft - (row.clientWidth - offsetWidth) / 2;
    });
  }

  protected choose(round: number) {
    if (round === this.chosen()) return;
    this.utilHelper.btnFeedback();
    this.chosen.set(round);
  }
}
