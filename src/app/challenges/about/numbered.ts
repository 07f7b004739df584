import { inject, Pipe, type PipeTransform } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { ParamProvider } from '@app/core/param/param';
import { TranslateService } from '@ngx-translate/core';

/** A round with its word, in the order of the reader's language: `{{ 2 | numbered: 'Round' }}` is "Round 2" or "2 라운드". */
@Pipe({ name: 'numbered', pure: false })
export class Numbered implements PipeTransform {
  private readonly translate = inject(TranslateService);
  private readonly param = inject(ParamProvider);

  transform(round: number | undefined, word: TextKey) {
    const [number, text] = [round || 1, this.translate.instant(word)];
    return this.param.inLanguage(`${number} ${text}`, `${text} ${number}`);
  }
}
