import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { WrittenIn } from '@app/core/language/written-in';

/** One thing that an audition asks of its applicants, in the agency's words; the tag holds the answer. */
@Component({
  selector: 'app-mission',
  imports: [TranslatePipe, WrittenIn],
  template: `
    <h3>{{ name() | translate }}</h3>
    <p [attr.lang]="task() | writtenIn">{{ task() }}</p>
    <ng-content />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--z-space-3);
      padding: var(--z-space-4);
      background: var(--z-surface);
      border-radius: var(--z-radius-m);
      box-shadow: var(--z-shadow);
    }

    h3 {
      margin: 0;
      color: var(--z-accent);
      font-size: var(--z-type-s);
    }

    p {
      margin: calc(-1 * var(--z-space-2)) 0 0;
      font-weight: var(--z-medium);
      white-space: pre-line;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Mission {
  readonly name = input.required<TextKey>();
  readonly task = input.required<string>();
}
