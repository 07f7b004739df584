import { inject, Injectable } from '@angular/core';
import { ParamProvider } from '@app/core/param/param';
import { UtilHelper } from '@app/core/ui/util-helper';
import { openInApp } from '@app/device/browser';
import { AppEnvironment } from '@env';

/** The legal documents on the public web site: in Korean, and in English for everyone else. */
@Injectable({ providedIn: 'root' })
export class Legal {
  private readonly param = inject(ParamProvider);
  private readonly utilHelper = inject(UtilHelper);

  /** 1 the terms of use, 2 the privacy policy. */
  goTerms(kind: 1 | 2) {
    this.utilHelper.btnFeedback(1);
    const name = kind === 2 ? 'privacy' : 'terms';
    return openInApp(`${AppEnvironment.site_url}/${name}${this.param.locale_ui() === 'ko' ? '' : '-en'}`);
  }
}
