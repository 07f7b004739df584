import { computed, inject, signal } from '@angular/core';
import { oneAtATime } from '@app/core/api/calls';
import type { Live } from '@app/core/live';
import { ParamProvider } from '@app/core/param/param';
import type { ShopItem } from '@app/core/shop-item';
import { optionsOf } from '@app/common/shop-items/prices';
import { toMarkup, toText, Translator } from '@app/common/translate';

type Translation = { content: string; title: string; names: readonly string[] };

/** What a host has written about an item, as its reader sees it: in the host's own words, or translated. */
export class ItemWords {
  private readonly param = inject(ParamProvider);
  private readonly translator = inject(Translator);
  private readonly busy = signal(false);
  private readonly translation = signal<Translation | undefined>(undefined);

  constructor(private readonly item: Live<ShopItem>) {}

  readonly isTranslated = computed(() => !!this.translation());
  readonly title = computed(() => {
    const { title, title_en } = this.item();
    return this.param.inLanguage(title, title_en || this.translation()?.title || '');
  });
  /** Markup. Whoever shows it has it cleaned. */
  readonly content = computed(() => this.translation()?.content || this.item().content || '');
  /** What stands behind each option. */
  readonly names = computed(() => optionsOf(this.item()).map(([, name], k) => this.translation()?.names[k] || name));

  /** Translates, or shows the host's words again. An English title needs no translation. */
  toggle() {
    return oneAtATime(this.busy, async () => this.translation.set(this.isTranslated() ? undefined : await this.translated()));
  }

  private async translated(): Promise<Translation | undefined> {
    const { title, title_en, content = '' } = this.item();
    const names = optionsOf(this.item()).map(([, name]) => name);
    const texts = [...names, ...(title_en ? [] : [title])].map(toMarkup);
    try {
      const [description, ...rest] = await this.translator.translateMarkup([content.replace(/\r?\n/g, '<br>'), ...texts]);
      const read = rest.map(toText);
      return { content: description, names: read.slice(0, names.length), title: read[names.length] ?? '' };
    } catch (error) {
      console.error(error);
      return undefined;
    }
  }
}
