import { inject, Injectable } from '@angular/core';
import { GgtProvider } from '@app/core/language/ggt';
import { localeTag } from '@app/core/language/locale';
import { ParamProvider } from '@app/core/param/param';
import { UtilHelper } from '@app/core/ui/util-helper';

/** A record whose fields `F` can show a translation; the author's own words then stand in `…_ori`. */
export type Translatable<F extends string> = Record<F, string> &
  Partial<Record<`${F}_ori`, string>> & { trans?: boolean };

/** Translates what people wrote. */
@Injectable({ providedIn: 'root' })
export class Translator {
  private readonly ggt = inject(GgtProvider);
  private readonly param = inject(ParamProvider);
  private readonly utilHelper = inject(UtilHelper);

  /** The texts in the reader's language, as plain text and in their order; an empty one has no translation. */
  async translateTexts(texts: readonly string[]): Promise<string[]> {
    return (await this.translateMarkup(texts.map(toMarkup))).map(toText);
  }

  /** The same for texts that are markup, and stay it. */
  async translateMarkup(q: string[]): Promise<string[]> {
    const target = localeTag((await this.utilHelper.deviceLang()) || this.param.locale_ui() || 'en');
    const { data } = await this.ggt.translate({ q, target });
    return q.map((_, k) => data.translations[k]?.translatedText ?? '');
  }

  /**
   * The translate button of a record: one tap shows the translation, the next one the author's own words again.
   * Answers how the record changes: `story.update(await this.translator.toggle(story(), 'content'))`.
   */
  async toggle<F extends string, R extends Translatable<F>>(record: R, ...fields: F[]): Promise<(now: R) => R> {
    if (record.trans) return (now) => asWritten(now, ...fields);
    const texts = await this.translateTexts(fields.map((field) => record[field])).catch(logged);
    return (now) => {
      // A record that was edited or translated meanwhile stays as it is.
      if (!texts.some(Boolean) || fields.some((field) => now[field] !== record[field])) return now;
      const shown = fields.flatMap((field, k) => [[`${field}_ori`, now[field]], [field, texts[k] || now[field]]]);
      return { ...now, ...Object.fromEntries(shown), trans: true };
    };
  }
}

/** The record in its author's own words: what is edited, reported and saved. */
export const asWritten = <F extends string, R extends Translatable<F>>(record: R, ...fields: F[]): R => {
  if (!record.trans) return record;
  const written = fields.map((field) => [field, record[`${field}_ori`]]);
  return { ...record, ...Object.fromEntries(written), trans: false };
};

/** The fields of a translation that is being read: they outlast what the back end says, unless its author has changed the words. */
export const stillTranslated = <R extends object>(before: R, now: R): Partial<R> => {
  const [shown, received] = [before, now] as Record<string, unknown>[];
  if (!shown['trans']) return {};
  const fields = Object.keys(shown).filter((name) => `${name}_ori` in shown);
  const unchanged = fields.every((field) => received[field] === shown[`${field}_ori`]);
  const kept = unchanged ? Object.fromEntries(fields.map((field) => [field, shown[field]])) : { trans: false };
  return kept as Partial<R>;
};

/** The translation service reads and writes markup. */
export const toMarkup = (text: string) =>
  text.replace(/&/g, '&amp;').replace(/</g, '&lt;').replace(/>/g, '&gt;').replace(/\r?\n/g, '<br>');

export const toText = (markup: string) => {
  const template = document.createElement('template');
  template.innerHTML = markup.replace(/ *<br ?\/?> */gi, '\n');
  return template.content.textContent ?? '';
};

const logged = (error: unknown): string[] => {
  console.error(error);
  return [];
};
