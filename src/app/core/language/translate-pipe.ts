import { Pipe, type PipeTransform } from '@angular/core';
// eslint-disable-next-line no-restricted-imports -- every other place uses the pipe below
import { TranslatePipe as AnyTextPipe } from '@ngx-translate/core';
import type { TextKey } from './text-key';

/** `'CANCEL' | translate`, for keys that have a text: the compiler finds those that don't. */
@Pipe({ name: 'translate', pure: false })
export class TranslatePipe extends AnyTextPipe implements PipeTransform {
  override transform(key: TextKey | '' | undefined, values?: Record<string, unknown>): string {
    return super.transform(key, values) ?? '';
  }
}
