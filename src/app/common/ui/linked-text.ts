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

/**
 * A web address, and the sign before it. Korean, Japanese and Chinese are written on without a blank: their letters belong to
 * an address after one of its signs, as in "/wiki/한국", and to the sentence after a Latin letter.
 */
const address = /(^|[^\w./@-])((?:https?:\/(?=\/)|www(?=\.))(?:[a-z\d]|[^\s\p{Lo}a-z\d<>＜＞“”‘’«»「」『』《》【】（），。、！？：；…]\p{Lo}*)+)/iu;

const openings: Partial<Record<string, string>> = { ')': '(', ']': '[', '}': '{' };

/** An address without what ends its sentence: signs, and a bracket that was opened before it. */
const trimmed = (word: string): string => {
  const last = word.slice(-1);
  const opening = openings[last];
  const isOfSentence = opening ? word.split(last).length > word.split(opening).length : /[.,:;!?'"]/.test(last);
  return isOfSentence ? trimmed(word.slice(0, -1)) : word;
};

/** Cuts a text into links and what stands between them. Brackets are shown wide, unless they are part of what people say. */
export const linked = (text: string, exact = false): { text: string; link?: string }[] =>
  (exact ? text : wide(text))
    // Every third part is a link: the text before it and the sign between them are the others.
    .split(address)
    .flatMap((text, k) => {
      if (k % 3 < 2) return { text };
      const link = trimmed(text);
      return [{ text: link, link: webPage(link.replace(/^www\./i, 'http://www.')) }, { text: text.slice(link.length) }];
    })
    .filter(({ text }) => text);
