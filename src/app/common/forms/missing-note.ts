import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { localeTag } from '@app/core/language/locale';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { ParamProvider } from '@app/core/param/param';
import { TranslateService } from '@ngx-translate/core';

/** A name as it stands inside a sentence; "ID" stays. */
const inside = (name: string) => name.replace(/(^|\s)\p{Lu}(?=\p{Ll})/gu, (start) => start.toLowerCase());

/** Says what a form or an editor still needs before it can be sent. */
@Component({
  selector: 'app-missing-note',
  imports: [TranslatePipe],
  template: `
    @let fields = longest();
    <p role="status" [attr.data-room]="fields ? ('Form_Missing' | translate: { fields }) : '\u00a0'">
      @if (names(); as fields) {
        <span>{{ 'Form_Missing' | translate: { fields } }}</span>
      }
    </p>
  `,
  styles: `
    p {
      display: grid;
      margin: 0;
      padding: var(--z-space-2) var(--z-space-4);
      color: var(--z-text-soft);
      font-size: var(--z-type-row-s);
      text-align: center;

      &::after {
        content: attr(data-room);
        visibility: hidden;
      }

      &::after,
      span {
        grid-area: 1 / 1;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MissingNote {
  private readonly translate = inject(TranslateService);
  private readonly locale_ui = inject(ParamProvider).locale_ui;

  readonly fields = input.required<readonly TextKey[]>();

  protected readonly names = computed(() => {
    const list = new Intl.ListFormat(localeTag(this.locale_ui()));
    return list.format(this.fields().map((key) => inside(this.translate.instant(key))));
  });
  /** All that was missing keeps its room, and a line has it from the beginning: nothing below jumps while somebody types. */
  protected readonly longest = linkedSignal<string, string>({
    source: this.names,
    computation: (names, { value } = { source: '', value: '' }) => (names.length > value.length ? names : value),
  });
}
