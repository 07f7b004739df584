import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { injectPopup } from '@app/core/ui/popups';
import { PopupHead } from '@app/popups/popup-head';
import { type Fact, Facts } from './facts';

const arrived = ['배달완료', '배송완료'];

/** The way of a parcel so far. */
@Component({
  selector: 'app-shipnum-popup',
  imports: [Facts, PopupHead, TranslatePipe],
  template: `
    <app-popup-head whole title="Ship_Info" (closed)="popup.close()" />
    <app-facts [facts]="facts" />
    <ol>
      @for (step of popup.inputs.trackingDetails; track $index) {
        <li>
          <b [class.arrived]="arrived.includes(step.kind ?? '')">{{ step.kind }}</b>
          {{ step.where }}
          <small>{{ step.timeString }}</small>
        </li>
      } @empty {
        <li>{{ 'List_Null' | translate }}</li>
      }
    </ol>
  `,
  styles: `
    :host {
      display: block;
      max-height: 80vh;
      padding: 0 var(--z-space-5) var(--z-space-5);
      overflow-y: auto;
    }

    /* A long way has many steps. */
    app-popup-head {
      position: sticky;
      top: 0;
      background: var(--z-surface);
    }

    ol {
      margin: var(--z-space-4) calc(-1 * var(--z-space-5)) 0;
      padding: 0;
      border-top: 1px solid var(--z-line);
      list-style: none;
    }

    li {
      padding: var(--z-space-3) var(--z-space-5);

      &:nth-child(even) {
        background: var(--z-field);
      }
    }

    b,
    small {
      display: block;
    }

    .arrived {
      color: var(--z-accent);
    }

    small {
      font-size: var(--z-type-s);
      color: var(--z-text-soft);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShipnumPopupComponent {
  protected readonly popup = injectPopup('parcel');
  protected readonly arrived = arrived;
  protected readonly facts: Fact[] = [
    { name: 'Ship_Num', value: this.popup.inputs.number },
    { name: 'Ship_Company', value: this.popup.inputs.company },
  ];
}
