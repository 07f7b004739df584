import { DestroyRef, ElementRef, inject } from '@angular/core';

/** Calls when the page around this component has been left, for another tab or a page above it too. */
export const onLeavingPage = (left: () => void) => {
  const element = inject<ElementRef<Element>>(ElementRef).nativeElement;
  const hear = ({ target }: Event) => (target as Element).contains(element) && left();
  document.addEventListener('ionViewDidLeave', hear, { capture: true });
  inject(DestroyRef).onDestroy(() => document.removeEventListener('ionViewDidLeave', hear, { capture: true }));
};
