import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';

/** A list under its heading. A control with the attribute `beside` stands next to the heading. */
@Component({
  selector: 'app-list-section',
  imports: [TranslatePipe],
  template: `
    <header>
      @if (heading()) {
        <h2>{{ heading() | translate }}</h2>
      }
      <ng-content select="[beside]" />
    </header>
    <ng-content />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--z-space-5);
      padding-inline: var(--z-space-4);
    }

    header {
      display: flex;
      gap: var(--z-space-3);
      align-items: center;
      justify-content: space-between;
      min-height: var(--z-touch);
      margin-bottom: calc(-1 * var(--z-space-2));

      &:empty {
        display: none;
      }
    }

    h2 {
      margin: 0;
      font-size: var(--z-type-xl);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListSection {
  readonly heading = input<TextKey | ''>('');
}
