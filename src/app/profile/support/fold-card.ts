import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { WrittenIn } from '@app/core/language/written-in';
import { UtilHelper } from '@app/core/ui/util-helper';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronDown } from 'ionicons/icons';

/** A card that a tap opens and closes: its title, two lines of what is in it while it is closed, and then all of it. */
@Component({
  selector: 'app-fold-card',
  imports: [IonIcon, WrittenIn],
  template: `
    <button type="button" [attr.aria-expanded]="open()">
      <strong [attr.lang]="heading() | writtenIn">{{ heading() }}</strong>
      <ion-icon name="chevron-down" aria-hidden="true" [class.open]="open()" />
      @if (preview() && !open()) {
        <span [attr.lang]="preview() | writtenIn">{{ preview() }}</span>
      }
    </button>
    @if (open()) {
      <div><ng-content /></div>
    }
    <ng-content select="footer" />
  `,
  styles: `
    :host {
      display: block;
      padding: var(--z-space-4);
      background: var(--z-surface);
      border-radius: var(--z-radius-m);
      box-shadow: var(--z-shadow);
    }

    button {
      display: grid;
      grid-template-columns: minmax(0, 1fr) auto;
      gap: var(--z-space-2) var(--z-space-3);
      align-items: center;
      width: 100%;
      text-align: start;
    }

    strong {
      font-size: var(--z-type-m);
      line-height: 1.45;
      white-space: pre-line;
    }

    ion-icon {
      color: var(--z-text-faint);
      font-size: 20px;
      transition: transform 0.2s;

      &.open {
        transform: rotate(180deg);
      }
    }

    span {
      display: -webkit-box;
      grid-column: 1 / -1;
      overflow: hidden;
      color: var(--z-text-soft);
      line-height: 1.5;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
    }

    div {
      display: grid;
      gap: var(--z-space-3);
      margin-top: var(--z-space-3);
      color: var(--z-text-soft);
      line-height: 1.6;
      white-space: pre-line;
      overflow-wrap: anywhere;
    }
  `,
  host: { '(click)': 'turn($event)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FoldCard {
  private readonly utilHelper = inject(UtilHelper);

  /** Text as it is shown. */
  readonly heading = input.required<string>();
  readonly preview = input('');
  protected readonly open = signal(false);

  protected turn({ target }: Event) {
    if ((target as Element).closest('a')) return;
    this.utilHelper.btnFeedback();
    this.open.update((open) => !open);
  }

  constructor() {
    addIcons({ chevronDown });
  }
}
