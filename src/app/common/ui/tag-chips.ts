import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { WrittenIn } from '@app/core/language/written-in';

/** Tags to tap, laid out by the box that they stand in. */
@Component({
  selector: 'app-tag-chips',
  imports: [WrittenIn],
  template: `
    @for (tag of tags(); track tag) {
      <button type="button" [attr.aria-pressed]="tag === chosen()" [attr.lang]="tag | writtenIn" (click)="choose.emit(tag)">#{{ tag }}</button>
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    button {
      flex: none;
      max-width: 100%;
      min-height: var(--z-touch);
      padding: 0 var(--z-space-4);
      color: var(--z-text-soft);
      font-size: var(--z-type-s);
      background: var(--z-field);
      border-radius: var(--z-radius-round);

      &[aria-pressed='true'] {
        color: var(--z-accent);
        background: var(--z-accent-soft);
        box-shadow: inset 0 0 0 1.5px currentcolor;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TagChips {
  readonly tags = input.required<readonly string[]>();
  readonly chosen = input('');
  readonly choose = output<string>();
}
