import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input, model } from '@angular/core';
import { UtilHelper } from '@app/core/ui/util-helper';
import { TranslatePipe } from '@ngx-translate/core';

/** Buttons of which a few can be chosen, numbered in the order of the taps. */
@Component({
  selector: 'app-ranked-choice',
  imports: [TranslatePipe],
  template: `
    @for (option of options(); track option.idx) {
      @let place = chosen().indexOf(option.idx) + 1;
      <button type="button" [attr.aria-pressed]="place > 0" (click)="tap(option.idx)">
        @if (place) {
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

    button {
      display: flex;
      gap: var(--z-space-2);
      align-items: center;
      min-height: var(--z-touch);
      padding: 0 var(--z-space-4);
      color: inherit;
      font: inherit;
      background: var(--z-field);
      border-radius: var(--z-radius-round);
    }

    [aria-pressed='true'] {
      color: var(--z-on-accent);
      background: var(--z-accent);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RankedChoice {
  private readonly utilHelper = inject(UtilHelper);

  readonly options = input.required<readonly { idx: number; title: string }[]>();
  readonly chosen = model<readonly number[]>([]);
  readonly most = input.required<number>();
  /** The toast for a tap beyond the most. */
  readonly full = input.required<string>();
  readonly locked = input(false, { transform: booleanAttribute });

  protected tap(idx: number) {
    const chosen = this.chosen();
    if (this.locked()) return;
    if (chosen.includes(idx)) this.chosen.set(chosen.filter((one) => one !== idx));
    else if (chosen.length < this.most()) this.chosen.set([...chosen, idx]);
    else this.utilHelper.presentToast(this.full(), 'middle');
  }
}
