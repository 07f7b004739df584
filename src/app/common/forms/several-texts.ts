import { booleanAttribute, ChangeDetectionStrategy, Component, ElementRef, inject, input, model } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { add } from 'ionicons/icons';

/** A few short texts, such as tags or a poll's options. They travel in one, so none of them has a comma. */
@Component({
  selector: 'app-several-texts',
  imports: [IonIcon, TranslatePipe],
  template: `
    @for (text of texts(); track $index) {
      <label [class.wanted]="wanted() && !$index">
        <span aria-hidden="true">{{ mark() || $index + 1 }}</span>
        <input
          type="text"
          maxlength="30"
          autocapitalize="off"
          autocomplete="off"
          [attr.aria-label]="(label() | translate) + ' (' + ($index + 1) + ')'"
          [placeholder]="hint() || label() | translate"
          [readonly]="locked()"
          [value]="text"
          (input)="write($index, $event.target)"
        />
      </label>
    }
    <div class="row">
      @if (more() && texts().length < most()) {
        <button type="button" class="more" [disabled]="locked()" (click)="grow()">
          <ion-icon name="add" aria-hidden="true" />{{ more() | translate }}
        </button>
      }
      <ng-content />
    </div>
  `,
  styleUrl: './several-texts.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SeveralTexts {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly texts = model.required<readonly string[]>();
  readonly label = input.required<TextKey>();
  /** What is expected, in place of the label. */
  readonly hint = input<TextKey | ''>('');
  /** Stands before each text instead of its number. Whoever types it too doesn't get it twice. */
  readonly mark = input('');
  /** The words of the button that adds another text; without them there is none. */
  readonly more = input<TextKey | ''>('');
  readonly most = input(3);
  /** Nothing else is missing but the first text. */
  readonly wanted = input(false, { transform: booleanAttribute });
  readonly locked = input(false, { transform: booleanAttribute });

  constructor() {
    addIcons({ add });
  }

  focus(index = 0) {
    this.element.querySelectorAll('input')[index]?.focus();
  }

  protected grow() {
    this.texts.update((texts) => [...texts, '']);
    setTimeout(() => this.focus(this.texts().length - 1));
  }

  protected write(index: number, target: EventTarget | null) {
    const field = target as HTMLInputElement;
    const text = field.value.replaceAll(',', '').replaceAll(this.mark(), '');
    // Only then: writing into a field disturbs whoever composes a letter in it.
    if (field.value !== text) field.value = text;
    this.texts.update((texts) => texts.map((other, k) => (k === index ? text : other)));
  }
}
