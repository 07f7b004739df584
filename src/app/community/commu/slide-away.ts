import { afterNextRender, Directive, ElementRef, inject } from '@angular/core';

/** Scrolling on by more than this hides the bar, scrolling back by more than that brings it back. */
const down = 15;
const back = 5;
/** So near to the top the bar always shows. */
const top = 200;

/** A bar over a page's content that makes room while people read on: it gets the class `away`. */
@Directive({ selector: '[appSlideAway]' })
export class SlideAway {
  private readonly bar = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    afterNextRender(() => this.follow());
  }

  /** Past Angular and Ionic: nothing else is done while the content scrolls. */
  private async follow() {
    const content = await this.bar.closest('ion-content')!.getScrollElement();
    let before = 0;
    const move = () => {
      const { scrollTop } = content;
      if (scrollTop < top || before - scrollTop > back) this.bar.classList.remove('away');
      else if (scrollTop - before > down) this.bar.classList.add('away');
      before = scrollTop;
    };
    content.addEventListener('scroll', move, { passive: true });
  }
}
