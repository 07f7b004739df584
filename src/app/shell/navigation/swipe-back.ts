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
  const { canStart, onEnd } = swipe;
  const closesHome = () => ['home', 'home from votes'].includes(backStep(router, param));
  const isHeld = () => param.back_btn_flg !== backButton.followsRoute;
  const stays = () => typing || isHeld() || router.url.startsWith('/tab/') || closesHome();
  swipe.canStart = () => !stays() && canStart();

  // Both pages have heard that they change places. Where the finger turns back, they hear that they don't.
  swipe.onEnd = (goes) => {
    onEnd(goes);
    const [below, above] = (pages['stackCtrl'].views as { element: HTMLElement }[]).slice(-2);
    if (goes || !above) return;
    for (const event of ['ionViewWillLeave', 'ionViewDidLeave']) below.element.dispatchEvent(new CustomEvent(event));
    for (const event of ['ionViewWillEnter', 'ionViewDidEnter']) above.element.dispatchEvent(new CustomEvent(event));
  };
};
