import { ChangeDetectionStrategy, Component, input, model, output } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';

/** A field that takes digits only, with the keypad for them. Empty is 0. */
@Component({
  selector: 'app-number-field',
  imports: [TranslatePipe],
  template: `
    <label>
      <input
        data-first
        type="text"
        inputmode="numeric"
        autocomplete="off"
        [class.centred]="!unit()"
        [placeholder]="hint() | translate"
        [attr.aria-label]="hint() | translate"
        (input)="take($any($event.target))"
        (keydown.enter)="entered.emit()"
      />
      {{ unit() }}
    </label>
  `,
  styleUrl: './number-field.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NumberField {
  /** The key of the text that stands in the empty field. */
  readonly hint = input.required<TextKey>();
  readonly unit = input('');
  readonly value = model(0);
  readonly entered = output();

  protected take(field: HTMLInputElement) {
    field.value = field.value.replace(/\D/g, '');
    this.value.set(Number(field.value));
  }
}
