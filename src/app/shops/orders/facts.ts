import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { WrittenIn } from '@app/core/language/written-in';

/** A line of an order, such as the buyer's address. One that is touched may open something. */
export type Fact = { name: TextKey; value?: string; open?: () => unknown; icon?: string };

/** The lines of an order that say something. */
@Component({
  selector: 'app-facts',
  imports: [TranslatePipe, WrittenIn],
  template: `
    <dl>
      @for (fact of facts(); track fact.name) {
        @if (fact.value) {
          <dt>{{ fact.name | translate }}</dt>
          <dd>
            @if (fact.open) {
              <button type="button" (click)="fact.open()">{{ fact.value }}</button>
            } @else {
              @if (fact.icon) {
                <img alt="" [src]="fact.icon" />
              }
              <span [attr.lang]="fact.value | writtenIn">{{ fact.value }}</span>
            }
          </dd>
        }
      }
    </dl>
  `,
  styles: `
    :host {
      display: block;
      container-type: inline-size;
    }

    dl {
      display: grid;
      grid-template-columns: fit-content(45%) minmax(0, 1fr);
      gap: var(--z-space-1) var(--z-space-3);
      margin: 0;
    }

    dt {
      color: var(--z-text-soft);
    }

    img {
      width: 1.15em;
      height: 1.15em;
      margin-inline-end: var(--z-space-1);
      vertical-align: text-bottom;
    }

    dd {
      margin: 0;
    }

    /* Large letters have a line of their own: numbers stay whole. */
    @container (width < 17em) {
      dl {
        display: block;
      }

      dd + dt {
        margin-top: var(--z-space-2);
      }
    }

    /* A finger finds it, however close the lines are. */
    button {
      margin-block: calc(-1 * var(--z-space-3));
      padding: var(--z-space-3) 0;
      color: var(--z-accent);
      text-align: start;
      text-decoration: underline;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Facts {
  readonly facts = input.required<readonly Fact[]>();
}
