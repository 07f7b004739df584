import { DestroyRef, Directive, ElementRef, inject } from '@angular/core';

/** Scrolling on by more than this hides the bar, scrolling back by more than that brings it back. */
const down = 15;
const back = 5;
/** So near to the top the bar always shows. */
const top = 200;

type Scrolled = CustomEvent<{ scrollTop: number }>;

/**
 * A bar over a page's content that makes room while people read on: it gets the class `away`. Its `ion-content` needs
 * `[scrollEvents]="true"`.
 */
@Directive({ selector: '[appSlideAway]' })
export class SlideAway {
  constructor() {
    const bar = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    let before = 0;
    // Heard past Angular: nothing is drawn anew while the content scrolls.
    const follow = (event: Event) => {
      const { scrollTop } = (event as Scrolled).detail;
      if (scrollTop < top || before - scrollTop > back) bar.classList.remove('away');
      else if (scrollTop - before > down) bar.classList.add('away');
      before = scrollTop;
    };
    queueMicrotask(() => bar.closest('ion-content')?.addEventListener('ionScroll', follow));
    inject(DestroyRef).onDestroy(() => bar.closest('ion-content')?.removeEventListener('ionScroll', follow));
  }
}
