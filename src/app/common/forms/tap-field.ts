import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { hideKeyboard } from '@app/device/keyboard';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { addIcons } from 'ionicons';
import { calendarOutline, checkmarkCircle, chevronDown } from 'ionicons/icons';

/**
 * Looks like a text field, but a tap opens something to choose from. A finger doesn't focus it: Ionic moves a focused
 * field up out of the keyboard's way, and the tap that has just begun would miss it.
 */
@Component({
  selector: 'app-tap-field',
  imports: [IonIcon, IonInput, TranslatePipe],
  template: `
    <ion-input
      mode="md"
      fill="outline"
      labelPlacement="floating"
      [class.wrong]="complaint()"
      [helperText]="complaint() && (complaint()! | translate)"
      [readonly]="true"
      [disabled]="locked()"
      [label]="label() | translate"
      [value]="text()"
      (mousedown)="press($event)"
      (click)="tap()"
      (keydown.enter)="tap()"
    >
      @if (picture()) {
        <img slot="start" alt="" width="28" height="20" [src]="picture()" />
      }
      <ion-icon slot="end" class="opens" aria-hidden="true" [name]="icon()" />
      @if (valid() !== undefined) {
        <ion-icon slot="end" class="mark" name="checkmark-circle" aria-hidden="true" [class.lit]="valid()" />
      }
    </ion-input>
  `,
  styleUrl: './fields.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TapField {
  readonly label = input.required<TextKey>();
  /** What was chosen, as it is shown. */
  readonly text = input('');
  readonly picture = input<string>();
  readonly icon = input<'chevron-down' | 'calendar-outline'>('chevron-down');
  /** Without it there is no mark. */
  readonly valid = input<boolean>();
  /** Why this can't stay as it is. */
  readonly complaint = input<TextKey>();
  readonly locked = input(false, { transform: booleanAttribute });
  readonly opened = output();

  constructor() {
    addIcons({ calendarOutline, checkmarkCircle, chevronDown });
  }

  protected press(event: Event) {
    event.preventDefault();
    hideKeyboard();
  }

  protected tap() {
    if (!this.locked()) this.opened.emit();
  }
}
