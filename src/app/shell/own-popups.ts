import type { PopupKind } from '@app/core/ui/popup-kinds';
import { centred, fullScreen, type PopupEntry } from '@app/core/ui/popups';

/** Popups that belong to one subsystem, and stand on its pieces. Those that everybody may use are in `popups/popups.ts`. */
export const ownPopups: Partial<Record<PopupKind, PopupEntry>> = {
  address: {
    load: () => import('@app/shops/checkout/address/address-search').then((file) => file.LocalPopupComponent),
    look: centred,
    cssClass: 'gift-popup',
  },
  orderStep: {
    load: () => import('@app/shops/orders/step-popup').then((file) => file.PayYesNoPopupComponent),
    look: centred,
    cssClass: 'gift-popup',
  },
  parcel: {
    load: () => import('@app/shops/orders/parcel-popup').then((file) => file.ShipnumPopupComponent),
    look: centred,
    cssClass: 'gift-popup',
  },
  receipt: { load: () => import('@app/shops/orders/receipt').then((file) => file.PaymentModalComponent), look: fullScreen },
};
