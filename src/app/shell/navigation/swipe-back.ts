import type { Router } from '@angular/router';
import type { ParamProvider } from '@app/core/param/param';
import { onKeyboard } from '@app/device/keyboard';
import type { IonRouterOutlet } from '@ionic/angular';
import { isFromOutside } from './back-step';

/**
 * On an iPhone, a page can't be swiped away while someone types, nor when nothing of the app lies behind it. That is
 * asked when a finger comes: the page that a swipe reveals must not change anything while the finger moves.
 */
export const guardSwipeBack = (pages: IonRouterOutlet, param: ParamProvider, router: Router) => {
  let typing = false;
  onKeyboard({ willShow: () => (typing = true), didHide: () => (typing = false) });

  pages.swipeGesture = true;
  const swipe = pages['nativeEl'].swipeHandler!;
  const { canStart } = swipe;
  swipe.canStart = () => !typing && !router.url.startsWith('/tab/') && !isFromOutside(router.url, param) && canStart();
};
