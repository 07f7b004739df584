import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input, viewChild } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import type { Field } from './field';

/** A text of any number of lines: its field begins with one and grows. */
@Component({
  selector: 'app-text-area',
  imports: [IonTextarea, TranslatePipe],
  template: `
    <ion-textarea
      mode="md"
      fill="outline"
      labelPlacement="floating"
      autoGrow
      autocapitalize="sentences"
      [rows]="1"
      [label]="label() | translate"
      [helperText]="hint() && (hint() | translate)"
      [maxlength]="max()"
      [counter]="counted()"
      [counterFormatter]="length"
      [readonly]="locked()"
      [value]="text()"
      (ionInput)="field().value.set($event.detail.value ?? '')"
    />
  `,
  styles: `
    :host {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TextArea {
  private readonly area = viewChild.required(IonTextarea);

  readonly field = input.required<Field>();
  readonly label = input.required<TextKey>();
  readonly hint = input<TextKey | ''>('');
  readonly max = input.required<number>();
  /** Shows how long the text is. */
  readonly counted = input(false, { transform: booleanAttribute });
  readonly locked = input(false, { transform: booleanAttribute });

  protected readonly text = computed(() => this.field().value());
  protected readonly length = (now: number, most: number) => `${now}\u00a0/\u00a0${most}`;

  focus() {
    return this.area().setFocus();
  }
}
