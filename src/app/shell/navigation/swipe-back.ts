import type { Router } from '@angular/router';
import { backButton, type ParamProvider } from '@app/core/param/param';
import { onKeyboard } from '@app/device/keyboard';
import type { IonRouterOutlet } from '@ionic/angular';
import { backStep } from './back-step';

/**
 * On an iPhone, a page can't be swiped away while someone types or something of theirs is on its way, nor when it closes to
 * home. That is asked when a finger comes: the page that a swipe reveals must not change anything while the finger moves.
 */
export const guardSwipeBack = (pages: IonRouterOutlet, param: ParamProvider, router: Router) => {
  let typing = false;
  onKeyboard({ willShow: () => (typing = true), didHide: () => (typing = false) });

  pages.swipeGesture = true;
  const swipe = pages['nativeEl'].swipeHandler!;
  const { canStart } = swipe;
  const closesHome = () => ['home', 'home from votes'].includes(backStep(router, param));
  const isHeld = () => param.back_btn_flg !== backButton.followsRoute;
  const stays = () => typing || isHeld() || router.url.startsWith('/tab/') || closesHome();
  swipe.canStart = () => !stays() && canStart();
};
