import type { PopupKind } from '@app/core/ui/popup-kinds';
import { centred, dismissible, fullScreen, type PopupEntry, sheet } from '@app/core/ui/popups';
import { AlertPopupComponent } from './alert/alert';

/** The popups that every page may open: how each is loaded, how it looks, and its class in `theme/overlays.scss`. */
export const popups: Partial<Record<PopupKind, PopupEntry>> = {
  // Always at hand: it also says that the network is away.
  alert: { load: async () => AlertPopupComponent, look: dismissible, cssClass: 'alert-popover' },
  yesNo: {
    load: () => import('./yes-no/yes-no').then((file) => file.YesNoPopupComponent),
    look: dismissible,
    cssClass: 'alert-popover',
  },
  randomNumber: {
    load: () => import('./random-number/random-number').then((file) => file.RandomNumberComponent),
    look: centred,
    cssClass: 'input-show',
  },
  login: { load: () => import('./login/login').then((file) => file.LoginPopupComponent), look: centred, cssClass: 'alert-popover' },
  permission: {
    load: () => import('./permission/permission').then((file) => file.PermiPopupComponent),
    look: centred,
    cssClass: 'alert-popover',
  },
  // These two are opened with `anchored`, at what was touched.
  sort: { load: () => import('./sort/sort').then((file) => file.SortHelperComponent), look: dismissible, cssClass: 'sort-helper' },
  messageOptions: {
    load: () => import('./message-options/message-options').then((file) => file.CopyHelperComponent),
    look: dismissible,
    cssClass: 'copy-helper2',
    reference: 'event',
  },
  gift: { load: () => import('./gift/gift').then((file) => file.GiftPopupComponent), look: centred, cssClass: 'gift-popup' },
  homeLaunch: {
    load: () => import('./home-launch/home-launch').then((file) => file.HomeMainPopupComponent),
    look: centred,
    cssClass: 'main-popup',
  },
  lookTags: {
    load: () => import('./look-tags/look-tags').then((file) => file.VisualModalComponent),
    look: fullScreen,
  },
  checkIn: {
    load: () => import('./check-in/check-in').then((file) => file.DailyModalComponent),
    look: fullScreen,
  },
  choice: { load: () => import('./choice/choice').then((file) => file.ChoicePopup), look: sheet, cssClass: 'sheet' },
  birthDate: {
    load: () => import('./birth-date/birth-date').then((file) => file.BirthDatePopup),
    look: sheet,
    cssClass: 'sheet',
  },
  day: { load: () => import('./day/day').then((file) => file.DayPopup), look: sheet, cssClass: 'sheet' },
  images: { load: () => import('./images/images').then((file) => file.ImageModalComponent), look: fullScreen },
  challengeInfo: {
    load: () => import('./challenge-info/challenge-info').then((file) => file.ChallInfoComponent),
    look: fullScreen,
    cssClass: 'chall-info',
  },
  landing: { load: () => import('./landing/landing').then((file) => file.LandingModalComponent), look: fullScreen },
};
