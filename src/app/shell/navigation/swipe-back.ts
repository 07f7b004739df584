import type { Router } from '@angular/router';
import type { ParamProvider } from '@app/core/param/param';
import { onKeyboard } from '@app/device/keyboard';
import type { IonRouterOutlet } from '@ionic/angular';
import { isFromOutside } from './back-step';

/** On an iPhone, a page can't be swiped away while someone types, nor when nothing of the app lies behind it. */
export const guardSwipeBack = (pages: IonRouterOutlet, param: ParamProvider, router: Router) =>
  onKeyboard({
    willShow: () => (pages.swipeGesture = false),
    didHide: () => (pages.swipeGesture = !isFromOutside(router.url, param)),
  });
