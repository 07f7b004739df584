import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { UtilHelperLite } from '@app/core/ui/util-helper-lite';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { close } from 'ionicons/icons';

/** The name of a popup, and what closes it. */
@Component({
  selector: 'app-popup-head',
  imports: [IonIcon, TranslatePipe],
  template: `
    <h2>{{ title() | translate }}</h2>
    <ng-content />
    <button type="button" [attr.aria-label]="'Close' | translate">
      <ion-icon name="close" aria-hidden="true" />
    </button>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--z-space-2);
      align-items: center;
      min-height: 56px;
    }

    h2 {
      margin: 0;
      font-size: var(--z-type-l);
    }

    button {
      width: var(--z-touch);
      height: var(--z-touch);
      flex: none;
      margin-inline: auto calc(-1 * var(--z-space-3));
      font-size: var(--z-space-6);
    }
  `,
  host: { '(click)': 'tap($event)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PopupHead {
  private readonly utilHelper = inject(UtilHelperLite);
  readonly title = input.required<TextKey>();
  /** A tap anywhere in it closes the popup. Not where somebody's words would go. */
  readonly whole = input(false, { transform: booleanAttribute });
  readonly closed = output();

  constructor() {
    addIcons({ close });
  }

  protected tap({ target }: Event) {
    if (!this.whole() && !(target as Element).closest('button')) return;
    this.utilHelper.btnFeedback();
    this.closed.emit();
  }
}
