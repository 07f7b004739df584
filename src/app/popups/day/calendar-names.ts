import { DestroyRef, Directive, ElementRef, inject } from '@angular/core';
import { ParamProvider } from '@app/core/param/param';
import { relative } from '@app/core/session/date-words';

/** Tells screen readers in the person's language what Ionic's calendar tells them in English, whenever it draws itself. */
@Directive({ selector: 'ion-datetime' })
export class CalendarNames {
  constructor() {
    const language = inject(ParamProvider).locale_ui();
    const names: Record<string, string> = {
      'Previous month': relative(language, -1, 'month'),
      'Next month': relative(language, 1, 'month'),
      Today: relative(language, 0, 'day'),
      // This button shows the month and the year.
      'Show year picker': '',
      'Hide year picker': '',
    };
    const english = new RegExp(`^(${Object.keys(names).join('|')})`);

    const { shadowRoot } = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const drawn = new MutationObserver(() => {
      for (const part of shadowRoot!.querySelectorAll('[aria-label]')) {
        const name = part.getAttribute('aria-label')!;
        if (english.test(name)) part.setAttribute('aria-label', name.replace(english, (known) => names[known]));
      }
    });
    drawn.observe(shadowRoot!, { subtree: true, childList: true, attributeFilter: ['aria-label'] });
    inject(DestroyRef).onDestroy(() => drawn.disconnect());
  }
}
