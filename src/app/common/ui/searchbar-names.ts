import { afterNextRender, Directive, ElementRef, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

/** Tells screen readers in the person's language what Ionic tells them in English: the field and the button that clears it. */
@Directive({ selector: 'ion-searchbar' })
export class SearchbarNames {
  constructor() {
    const bar = inject<ElementRef<HTMLIonSearchbarElement>>(ElementRef).nativeElement;
    const translate = inject(TranslateService);
    afterNextRender(async () => {
      const field = await bar.getInputElement();
      field.setAttribute('aria-label', bar.placeholder);
      bar.querySelector('.searchbar-clear-button')?.setAttribute('aria-label', translate.instant('Clear'));
    });
  }
}
