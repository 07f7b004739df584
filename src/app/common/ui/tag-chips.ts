import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { WrittenIn } from '@app/core/language/written-in';

/** Tags to tap, laid out by the box that they stand in. */
@Component({
  selector: 'app-tag-chips',
  imports: [WrittenIn],
  template: `
    @for (tag of tags(); track tag) {
      <button type="button" class="chip" [attr.aria-pressed]="tag === chosen()" [attr.lang]="tag | writtenIn" (click)="choose.emit(tag)">#{{ tag }}</button>
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    button {
      flex: none;
      max-width: 100%;
      font-size: var(--z-type-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TagChips {
  readonly tags = input.required<readonly string[]>();
  readonly chosen = input('');
  readonly choose = output<string>();
}
