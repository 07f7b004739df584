import { booleanAttribute, ChangeDetectionStrategy, Component, input, model } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';

/** One of two states, both named; a tap anywhere changes to the other. */
@Component({
  selector: 'app-state-switch',
  imports: [TranslatePipe],
  template: `
    <h3>{{ label() | translate }}</h3>
    <button
      type="button"
      role="switch"
      [disabled]="locked()"
      [attr.aria-label]="label() | translate"
      [attr.aria-checked]="second()"
      (click)="second.set(!second())"
    >
      @for (state of states(); track state; let k = $index) {
        <span class="chip" [class.chosen]="!!k === second()">{{ state | translate }}</span>
      }
    </button>
  `,
  styles: `
    h3 {
      margin: 0 0 var(--z-space-2);
      color: var(--z-text-soft);
      font-size: var(--z-type-s);
      font-weight: var(--z-medium);
    }

    button {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: var(--z-space-2);
      width: 100%;
    }

    span {
      display: grid;
      place-content: center;
      line-height: 1.3;
      text-wrap: balance;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StateSwitch {
  readonly label = input.required<TextKey>();
  readonly states = input.required<readonly [TextKey, TextKey]>();
  readonly second = model(false);
  readonly locked = input(false, { transform: booleanAttribute });
}
