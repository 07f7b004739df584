import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { WrittenIn } from '@app/core/language/written-in';
import { AppAssets } from '@app/core/static/app-assets';
import { Avatar } from '../ui/avatar';

/** The company behind an audition or an item, on its page. A tap leads to its profile. */
@Component({
  selector: 'app-company-card',
  imports: [Avatar, WrittenIn],
  template: `
    <button type="button" (click)="open.emit()">
      <app-avatar [src]="face()" [name]="name()" />
      <span>
        <b class="one-line" [attr.lang]="name() | writtenIn">{{ name() }}</b>
        @if (line()) {
          <small class="two-lines" [attr.lang]="line() | writtenIn">{{ line() }}</small>
        }
      </span>
      <img alt="" width="20" height="20" [src]="ass.forward" />
    </button>
  `,
  styles: `
    button {
      display: flex;
      gap: var(--z-space-3);
      align-items: center;
      width: 100%;
      padding: var(--z-space-3) var(--z-space-4);
      text-align: start;
      background: var(--z-field);
      border-radius: var(--z-radius-m);
    }

    span {
      display: grid;
      flex: 1;
      min-width: 0;
    }

    small {
      font-size: var(--z-type-s);
      color: var(--z-text-soft);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CompanyCard {
  protected readonly ass = AppAssets;

  readonly face = input<string | undefined>();
  readonly name = input.required<string>();
  /** Text as it is shown. */
  readonly line = input<string | undefined>();
  readonly open = output();
}
