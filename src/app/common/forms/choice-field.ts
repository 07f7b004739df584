import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import type { Option } from '@app/core/ui/popup-kinds';
import { UtilHelper } from '@app/core/ui/util-helper';
import type { Field } from './field';
import { TapField } from './tap-field';

/** A field that takes one of several values from a list. */
@Component({
  selector: 'app-choice-field',
  imports: [TapField, TranslatePipe],
  template: `
    <app-tap-field
      [label]="label()"
      [text]="chosen()?.name ?? (chosen()?.text | translate)"
      [picture]="chosen()?.picture"
      [valid]="!!chosen() && field().valid()"
      [complaint]="field().refused()"
      [locked]="locked()"
      (opened)="choose()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChoiceField {
  private readonly utilHelper = inject(UtilHelper);

  readonly label = input.required<TextKey>();
  readonly field = input.required<Field>();
  readonly options = input.required<readonly Option[]>();
  readonly locked = input(false, { transform: booleanAttribute });

  protected readonly chosen = computed(() => this.options().find(({ value }) => value === this.field().value()));

  async choose() {
    const field = this.field();
    const answer = await this.utilHelper.openPopup('choice', { title: this.label(), options: this.options(), chosen: field.value() });
    if (answer) field.choose(answer.value);
  }
}
