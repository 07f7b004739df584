import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { MissingNote } from '@app/common/forms/missing-note';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { checkmarkCircle } from 'ionicons/icons';

/** Sends a form once it is complete; until then it says what is missing. */
@Component({
  selector: 'app-send-button',
  imports: [IonButton, IonIcon, MissingNote, TranslatePipe],
  template: `
    <app-missing-note [fields]="missing()" />
    <ion-button expand="block" size="large" [disabled]="missing().length > 0 || busy()" (click)="pressed.emit()">
      {{ label() | translate }}
      <ion-icon slot="end" name="checkmark-circle" aria-hidden="true" [class.waiting]="missing().length" />
    </ion-button>
  `,
  styles: `
    :host {
      display: block;
    }

    .waiting {
      opacity: 0.35;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SendButton {
  readonly label = input.required<TextKey>();
  /** The names of the fields that aren't valid yet. */
  readonly missing = input<readonly TextKey[]>([]);
  readonly busy = input(false, { transform: booleanAttribute });
  readonly pressed = output();

  constructor() {
    addIcons({ checkmarkCircle });
  }
}
