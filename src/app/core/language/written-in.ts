import { Pipe, type PipeTransform } from '@angular/core';
import { languageOf } from './language-of';

/** By it browsers shape letters and break lines as people of that language expect: `<p [attr.lang]="text | writtenIn">`. */
@Pipe({ name: 'writtenIn' })
export class WrittenIn implements PipeTransform {
  transform(text: string | null | undefined) {
    return languageOf(text ?? '');
  }
}
