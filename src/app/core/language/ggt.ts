import { HttpClient, type HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { AppEnvironment } from '@env';
import { firstValueFrom } from 'rxjs';

export type TranslationRequest = { q: string[]; target: string };
type TranslationReply = { data: { translations: { translatedText: string }[] } };

/** The translation service. It reads and answers markup; pages use `Translator`, which deals in plain text. */
@Injectable({ providedIn: 'root' })
export class GgtProvider {
  readonly url = AppEnvironment.translate_url;
  private readonly key = AppEnvironment.translate_key;
  private readonly http = inject(HttpClient);

  async translate(request: TranslationRequest): Promise<TranslationReply> {
    return firstValueFrom(this.http.post<TranslationReply>(this.url + this.key, request)).catch(withoutKey);
  }
}

/** The original error carries the address and with it the key, which must reach no log. */
const withoutKey = ({ status }: HttpErrorResponse) => {
  throw new Error(`The translation service failed with status ${status}`);
};
