import { computed, inject, Injectable } from '@angular/core';
import type { InThreeLanguages } from '@app/core/election';
import { ParamProvider } from '@app/core/param/param';

/** How the names of fields and of pictures with words in them end. */
const fields = { ko: '', ja: '_jp', en: '_en' } as const;
const pictures = { ko: '', ja: '_ja', en: '_en' } as const;

/** Elections speak Korean, Japanese or English: whoever reads anything else reads English. */
@Injectable({ providedIn: 'root' })
export class EventLanguage {
  private readonly param = inject(ParamProvider);

  readonly set_locale = computed(() => {
    const language = this.param.locale_ui();
    return language === 'ko' || language === 'ja' ? language : 'en';
  });

  /** What an election says: `language.text(election, 'title')`. An empty text has no other in its place. */
  text<K extends string>(record: Partial<Record<InThreeLanguages<K>, string>>, field: K) {
    return record[`${field}${fields[this.set_locale()]}` as InThreeLanguages<K>];
  }

  /** The address of a picture with words in it, such as "date_label.png". */
  picture(file: string) {
    return `assets/qd/${file.replace('.', `${pictures[this.set_locale()]}.`)}`;
  }

  /** The title has no Japanese version. */
  readonly top_title = computed(() => `assets/qd/top_title${this.set_locale() === 'ko' ? '' : '_en'}.png`);
}
