import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { WrittenIn } from '@app/core/language/written-in';
import { Avatar } from '../ui/avatar';
import { Name } from '../ui/name';

/** A person or a company in a list: face, name and one more line, such as what they do. A time stands beside the name, and a mark below it. */
@Component({
  selector: 'app-person-row',
  imports: [Avatar, Name, WrittenIn],
  template: `
    <button type="button" (click)="open.emit()">
      <app-avatar size="large" [src]="face()" [name]="name()" />
      <span>
        <span class="words">
          <b class="one-line" [attr.lang]="name() | writtenIn"><app-name [of]="name()" /></b>
          <ng-content select="time" />
        </span>
        <span class="words">
          @if (line()) {
            <small class="one-line" [attr.lang]="written() ? (line() | writtenIn) : null">{{ line() }}</small>
          }
          <ng-content select="i" />
        </span>
      </span>
      <ng-content />
    </button>
  `,
  styles: `
    button {
      display: flex;
      gap: var(--z-space-4);
      align-items: center;
      width: 100%;
      padding: var(--z-space-2) 0;
      color: var(--z-text);
      text-align: start;
    }

    span {
      flex: 1;
      min-width: 0;
    }

    .words {
      display: flex;
      gap: var(--z-space-3);
      align-items: center;
    }

    b,
    small {
      flex: 1;
    }

    small {
      font-size: var(--z-type-s);
      color: var(--z-text-soft);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PersonRow {
  readonly face = input<string | undefined>();
  readonly name = input.required<string>();
  /** Text as it is shown. */
  readonly line = input('');
  /** Someone wrote that line, in their language. */
  readonly written = input(false, { transform: booleanAttribute });
  readonly open = output();
}
