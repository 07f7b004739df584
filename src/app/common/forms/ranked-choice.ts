import { booleanAttribute, ChangeDetectionStrategy, Component, input, model, output } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';

/** The numbers that a record holds of such a choice, joined by ","; "na" stands for none. */
export const chosenIn = (joined?: string | number) => String(joined ?? '').split(',').filter((idx) => /^\d+$/.test(idx)).map(Number);

/** Buttons of which a few can be chosen, numbered in the order of the taps. A single choice moves with them. */
@Component({
  selector: 'app-ranked-choice',
  imports: [TranslatePipe],
  template: `
    @for (option of options(); track option.idx) {
      @let place = chosen().indexOf(option.idx) + 1;
      <button type="button" class="chip" [attr.aria-pressed]="place > 0" (click)="tap(option.idx)">
        @if (place && most() > 1) {
          <b>{{ place }}</b>
        }
        {{ option.title | translate }}
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--z-space-2);
    }

    /* A number finds its room beside the text: the next button stays where it was. */
    button {
      padding-inline: calc(var(--z-space-2) + 1em);
    }

    b {
      position: absolute;
      inset-inline-start: var(--z-space-2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RankedChoice {
  readonly options = input.required<readonly { idx: number; title: TextKey }[]>();
  readonly chosen = model<readonly number[]>([]);
  readonly most = input.required<number>();
  readonly locked = input(false, { transform: booleanAttribute });
  /** A tap beyond the most. */
  readonly refused = output();

  protected tap(idx: number) {
    const chosen = this.chosen();
    if (this.locked()) return;
    if (chosen.includes(idx)) this.chosen.set(chosen.filter((one) => one !== idx));
    else if (chosen.length < this.most()) this.chosen.set([...chosen, idx]);
    else if (this.most() === 1) this.chosen.set([idx]);
    else this.refused.emit();
  }
}
