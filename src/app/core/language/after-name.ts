import { Pipe, type PipeTransform } from '@angular/core';

/**
 * A line that is put together of a name and a text: `<b>{{ who }}</b> {{ 'Noti_53' | translate | afterName: who }}`. Where
 * there are capital letters, it begins with one, and after the name it goes on with a small one.
 */
@Pipe({ name: 'afterName' })
export class AfterName implements PipeTransform {
  transform(text: string, name: string | boolean | null | undefined) {
    // A capital that no small word follows belongs to a name or a title.
    if (name) return text.replace(/^\p{Lu}(?=\p{Ll}* \p{Ll})/u, (letter) => letter.toLowerCase());
    return text.replace(/^\p{Ll}/u, (letter) => letter.toUpperCase());
  }
}
