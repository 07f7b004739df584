import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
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
    <p role="status" [class.line]="line()" [attr.data-room]="room()">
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

    .line {
      grid-template-columns: minmax(0, 1fr);
      padding: 0;
      font-weight: var(--z-medium);
      line-height: 1.3;

      span {
        overflow: hidden;
        text-overflow: ellipsis;
        white-space: nowrap;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MissingNote {
  private readonly translate = inject(TranslateService);
  private readonly locale_ui = inject(ParamProvider).locale_ui;

  readonly fields = input.required<readonly TextKey[]>();
  /** In one line, of which nothing is there as long as nothing has been missing. */
  readonly line = input(false, { transform: booleanAttribute });

  protected readonly names = computed(() => {
    const list = new Intl.ListFormat(localeTag(this.locale_ui()));
    return list.format(this.fields().map((key) => inside(this.translate.instant(key))));
  });
  /** All that was missing keeps its room, and a line has it from the beginning: nothing below jumps while somebody types. */
  private readonly longest = linkedSignal<string, string>({
    source: this.names,
    computation: (names, { value } = { source: '', value: '' }) => (names.length > value.length ? names : value),
  });
  protected readonly room = computed(() => {
    const fields = this.longest();
    if (fields && !this.line()) return this.translate.instant('Form_Missing', { fields });
    return fields || !this.line() ? '\u00a0' : '';
  });
}
