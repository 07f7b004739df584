import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { localeTag } from '@app/core/language/locale';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { ParamProvider } from '@app/core/param/param';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { checkmarkCircle } from 'ionicons/icons';

/** Sends a form once it is complete; until then it says what is missing. */
@Component({
  selector: 'app-send-button',
  imports: [IonButton, IonIcon, TranslatePipe],
  template: `
    @if (fields()) {
      <p>{{ 'Form_Missing' | translate: { fields: fields() } }}</p>
    }
    <ion-button expand="block" size="large" [disabled]="missing().length > 0 || busy()" (click)="pressed.emit()">
      {{ label() | translate }}
      <ion-icon slot="end" name="checkmark-circle" aria-hidden="true" [class.waiting]="missing().length" />
    </ion-button>
  `,
  styles: `
    :host {
      display: block;
    }

    p {
      margin: 0 0 var(--z-space-2);
      color: var(--z-text-soft);
      font-size: var(--z-type-s);
      text-align: center;
    }

    .waiting {
      opacity: 0.35;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SendButton {
  private readonly translate = inject(TranslateService);
  private readonly locale_ui = inject(ParamProvider).locale_ui;

  readonly label = input.required<TextKey>();
  /** The names of the fields that aren't valid yet. */
  readonly missing = input<readonly TextKey[]>([]);
  readonly busy = input(false, { transform: booleanAttribute });
  readonly pressed = output();

  protected readonly fields = computed(() => {
    const list = new Intl.ListFormat(localeTag(this.locale_ui()));
    return list.format(this.missing().map((key) => this.translate.instant(key)));
  });

  constructor() {
    addIcons({ checkmarkCircle });
  }
}
