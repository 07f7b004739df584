import { inject, Injectable } from '@angular/core';
import type { OneOf } from '@app/core/one-of';
import { ParamProvider } from '@app/core/param/param';
import { tick } from '@app/core/ui/touch-feedback';
import { UtilHelper } from '@app/core/ui/util-helper';
import { openInApp } from '@app/device/browser';
import { AppEnvironment } from '@env';

const documents = { terms: 1, privacy: 2 } as const;

/** The legal documents on the public web site: in Korean, and in English for everyone else. */
@Injectable({ providedIn: 'root' })
export class Legal {
  private readonly param = inject(ParamProvider);
  private readonly utilHelper = inject(UtilHelper);

  readonly documents = documents;

  goTerms(kind: OneOf<typeof documents>) {
    this.utilHelper.btnFeedback(tick);
    const name = kind === documents.privacy ? 'privacy' : 'terms';
    return openInApp(`${AppEnvironment.site_url}/${name}${this.param.locale_ui() === 'ko' ? '' : '-en'}`);
  }
}
