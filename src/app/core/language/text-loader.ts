import { HttpClient } from '@angular/common/http';
import { inject } from '@angular/core';
import type { TranslateLoader, TranslationObject } from '@ngx-translate/core';
import { retry, timeout } from 'rxjs';
import { textsOf } from './texts-of';

/** After so long without an answer, another request may be faster. */
const patience = 10_000;

/** Loads a language's texts. Nothing can be read without them, so it asks until they come. */
export const textLoader = (): TranslateLoader => {
  const http = inject(HttpClient);
  return {
    getTranslation: (code) =>
      http.get<TranslationObject>(textsOf(code)).pipe(timeout(patience), retry({ delay: 1000 })),
  };
};
