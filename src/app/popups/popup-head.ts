import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { UtilHelperLite } from '@app/core/ui/util-helper-lite';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { close } from 'ionicons/icons';

/** The name of a popup; a tap anywhere on its line closes it. */
@Component({
  selector: 'app-popup-head',
  imports: [IonIcon, TranslatePipe],
  template: `
    <button type="button" [attr.aria-label]="'Close' | translate" (click)="leave()">
      <h2>{{ title() | translate }}</h2>
      <ion-icon name="close" aria-hidden="true" />
    </button>
  `,
  styles: `
    button {
      display: flex;
      align-items: center;
      justify-content: space-between;
      width: 100%;
      min-height: 56px;
      padding: 0;
      color: var(--z-text);
    }

    h2 {
      margin: 0;
      font-size: var(--z-type-l);
    }

    ion-icon {
      font-size: 24px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PopupHead {
  private readonly utilHelper = inject(UtilHelperLite);
  readonly title = input.required<TextKey>();
  readonly closed = output();

  constructor() {
    addIcons({ close });
  }

  protected leave() {
    this.utilHelper.btnFeedback(2);
    this.closed.emit();
  }
}
