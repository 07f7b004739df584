import type { PopupKind } from '@app/core/ui/popup-kinds';
import { dismissible, type PopupEntry } from '@app/core/ui/popups';
import { AlertPopupComponent } from './alert/alert';

/** Every popup of the app: how it is loaded, how it looks, and its class in `theme/overlays.scss`. */
export const popups: Partial<Record<PopupKind, PopupEntry>> = {
  // Always at hand: it also says that the network is away.
  alert: { load: async () => AlertPopupComponent, look: dismissible, cssClass: 'alert-popover' },
  yesNo: {
    load: () => import('./yes-no/yes-no').then((file) => file.YesNoPopupComponent),
    look: dismissible,
    cssClass: 'alert-popover',
  },
};
