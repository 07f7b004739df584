import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@app/core/language/translate-pipe';

/** A name in a line of text. As long as it isn't known, its place is kept, and whoever listens hears why. */
@Component({
  selector: 'app-name',
  imports: [TranslatePipe],
  template: `
    @if (of()) {<span>{{ of() }}</span>} @else {<span class="ghost">{{ 'Name_Checking' | translate }}</span>}
  `,
  styles: `
    /* It fits its line, which would show its dots otherwise. */
    .ghost {
      display: inline-block;
      max-width: 100%;
      overflow: hidden;
      color: transparent;
      white-space: nowrap;
      vertical-align: bottom;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Name {
  readonly of = input.required<string>();
}
