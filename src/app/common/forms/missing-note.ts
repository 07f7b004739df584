import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { TranslateService } from '@ngx-translate/core';

/** A name as it stands inside a sentence; "ID" stays. */
const inside = (name: string) => name.replace(/(^|\s)\p{Lu}(?=\p{Ll})/gu, (start) => start.toLowerCase());

/** Says beside the button that sends a form what comes next there, and how much more is missing. */
@Component({
  selector: 'app-missing-note',
  imports: [TranslatePipe],
  template: `
    <p role="status">
      @if (first(); as field) {
        <span class="one-line">{{ 'Form_Missing' | translate: { field } }}</span>
        @if (fields().length > 1) {
          <span>&nbsp;(+{{ fields().length - 1 }})</span>
        }
      }
    </p>
  `,
  styles: `
    /* Its line is there from the beginning: nothing below jumps while somebody types. */
    p {
      display: flex;
      justify-content: center;
      height: 1.5em;
      margin: 0 0 var(--z-space-2);
      color: var(--z-text-soft);
      font-size: var(--z-type-row-s);
    }

    :host-context(ion-title) p {
      height: auto;
      margin: 0;
      font-weight: var(--z-medium);
      line-height: 1.3;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MissingNote {
  private readonly translate = inject(TranslateService);

  readonly fields = input.required<readonly TextKey[]>();
  protected readonly first = computed(() => {
    const [first] = this.fields();
    return first && inside(this.translate.instant(first));
  });
}
