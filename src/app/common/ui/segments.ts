import { ChangeDetectionStrategy, Component, inject, input, model } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { UtilHelperLite } from '@app/core/ui/util-helper-lite';

/** The parts of a page of which one is shown, by their names: `<app-segments [names]="['Hot', 'New']" [(chosen)]="segment" />`. */
@Component({
  selector: 'app-segments',
  imports: [TranslatePipe],
  template: `
    @for (name of names(); track name) {
      <button type="button" role="tab" [attr.aria-selected]="name === chosen()" (click)="choose(name)">
        <span class="one-line">{{ name | translate }}</span>
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      height: 50px;
      padding-inline: var(--z-space-4);
      background: var(--z-surface);
      border-bottom: 1px solid var(--z-line);
    }

    button {
      flex: 1;
      min-width: 0;
      font-weight: var(--z-medium);
      color: var(--z-text-soft);

      &[aria-selected='true'] {
        font-weight: var(--z-bold);
        color: var(--z-text);
        box-shadow: inset 0 -3px var(--z-accent);
      }
    }
  `,
  host: { role: 'tablist' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Segments<T extends TextKey> {
  private readonly utilHelper = inject(UtilHelperLite);
  readonly names = input.required<readonly T[]>();
  readonly chosen = model.required<T>();

  protected choose(name: T) {
    if (name === this.chosen()) return;
    this.utilHelper.btnFeedback(2);
    this.chosen.set(name);
  }
}
