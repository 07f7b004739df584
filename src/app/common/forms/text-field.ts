import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input, signal, viewChild } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { addIcons } from 'ionicons';
import { checkmarkCircle, eye, eyeOff } from 'ionicons/icons';
import type { Field } from './field';

/** The keyboard that a phone brings up. */
const kinds = {
  text: { type: 'text', inputmode: 'text', capitals: 'off' },
  name: { type: 'text', inputmode: 'text', capitals: 'words' },
  email: { type: 'email', inputmode: 'email', capitals: 'off' },
  number: { type: 'text', inputmode: 'numeric', capitals: 'off' },
  /** Of phones and the like, which people write with signs between their digits. */
  digits: { type: 'text', inputmode: 'numeric', capitals: 'off' },
  password: { type: 'password', inputmode: 'text', capitals: 'off' },
} as const;

/** What was typed or pasted without its signs, also where the keyboard writes wide digits. */
const digitsOf = (text: string) => text.normalize('NFKC').replace(/\D/g, '');

/** A line of text with its name, what is expected in it, and a mark once it is fit to be sent. */
@Component({
  selector: 'app-text-field',
  imports: [IonIcon, IonInput, TranslatePipe],
  template: `
    <ion-input
      mode="md"
      fill="outline"
      labelPlacement="floating"
      [class.wrong]="wrong()"
      [class.fixed]="locked()"
      [label]="label() | translate"
      [helperText]="note() && (note() | translate)"
      [type]="seen() ? 'text' : look().type"
      [inputmode]="look().inputmode"
      [autocapitalize]="look().capitals"
      [autocomplete]="autocomplete()"
      [maxlength]="kind() === 'digits' ? undefined : max()"
      [readonly]="locked()"
      [value]="field().value()"
      (ionInput)="take($event.detail.value ?? '')"
      (ionFocus)="left.set(false)"
      (ionBlur)="left.set(true)"
    >
      @if (kind() === 'password') {
        <button slot="end" type="button" [attr.aria-label]="(seen() ? 'Pwd_Hide' : 'Pwd_Show') | translate" (click)="seen.set(!seen())">
          <ion-icon aria-hidden="true" [name]="seen() ? 'eye-off' : 'eye'" />
        </button>
      }
      @if (unit()) {
        <span slot="end">{{ unit() }}</span>
      }
      <ion-icon slot="end" class="mark" name="checkmark-circle" aria-hidden="true" [class.lit]="field().valid()" />
    </ion-input>
  `,
  styleUrl: './fields.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TextField {
  private readonly input = viewChild.required(IonInput);

  readonly field = input.required<Field>();
  readonly label = input.required<TextKey>();
  readonly hint = input<TextKey | ''>('');
  /** Stands in place of the hint while the entry is wrong. */
  readonly complaint = input<TextKey | ''>('');
  readonly kind = input<keyof typeof kinds>('text');
  readonly autocomplete = input<IonInput['autocomplete']>('off');
  readonly max = input<number>();
  /** Such as "cm". */
  readonly unit = input('');
  readonly locked = input(false, { transform: booleanAttribute });

  protected readonly look = computed(() => kinds[this.kind()]);
  /** A password that is shown while it is typed. */
  protected readonly seen = signal(false);
  protected readonly left = signal(false);
  /** Nobody is corrected while they are still typing. */
  protected readonly wrong = computed(
    () => !!this.field().refused() || (this.left() && this.field().value() !== '' && !this.field().valid()),
  );
  protected readonly note = computed(() => {
    if (!this.wrong()) return this.hint();
    return this.field().refused() ?? (this.complaint() || this.hint());
  });

  constructor() {
    addIcons({ checkmarkCircle, eye, eyeOff });
  }

  protected take(typed: string) {
    const text = this.kind() === 'digits' ? digitsOf(typed).slice(0, this.max()) : typed;
    if (text !== typed) this.input().value = text;
    this.field().value.set(text);
  }

  focus() {
    return this.input().setFocus();
  }
}
