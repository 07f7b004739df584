import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { languageOf } from '@app/core/language/language-of';
import { webPage } from '@app/core/ui/web-page';

/** What people wrote, with its line breaks, and with its web addresses as links. */
@Component({
  selector: 'app-linked-text',
  template: `@for (word of words(); track $index) {@if (word.link) {<a class="txt-blue" [href]="word.link">{{ word.text }}</a>} @else {{{ word.text }}}}`,
  styles: `
    :host {
      white-space: pre-line;
    }
  `,
  host: { '[attr.lang]': 'language()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LinkedText {
  readonly text = input<string | null>();
  /** Shows every sign as it was typed. */
  readonly exact = input(false, { transform: booleanAttribute });
  protected readonly language = computed(() => languageOf(this.text() ?? ''));
  protected readonly words = computed(() => linked(this.text() ?? '', this.exact()));
}

const wide = (text: string) => text.replace(/</g, '＜').replace(/>/g, '＞');

/** Cuts a text into links and what stands between them. Brackets are shown wide, unless they are part of what people say. */
export const linked = (text: string, exact = false): { text: string; link?: string }[] =>
  (exact ? text : wide(text))
    // Every third part is a link: the text before it and the gap between them are the others.
    .split(/(^|\s)((?:https?:\/\/|www\.)\S+)/i)
    .map((text, k) => (k % 3 === 2 ? { text, link: webPage(text.replace(/^www\./i, 'http://www.')) } : { text }))
    .filter(({ text }) => text);
