import { inject, Injectable, InjectionToken, Injector, type Type } from '@angular/core';
import { ModalController, PopoverController } from '@ionic/angular';
import type { PopupAnswer, PopupInputs, PopupKind } from './popup-kinds';

/** Where a popup stands on the screen, and whether a tap beside it closes it. */
export type Look = {
  overlay: 'popover' | 'modal';
  mode: 'ios' | 'md';
  backdropDismiss: boolean;
  event?: Event;
};

/** In the middle of the dimmed page; only its own buttons close it. */
export const centred: Look = { overlay: 'popover', mode: 'ios', backdropDismiss: false };

/** As `centred`, but a tap beside it closes it too. */
export const dismissible: Look = { ...centred, backdropDismiss: true };

/** Next to what was tapped. */
export const anchored = (event: Event): Look => ({ overlay: 'popover', mode: 'md', backdropDismiss: true, event });

/** Over the whole page. */
export const fullScreen: Look = { overlay: 'modal', mode: 'md', backdropDismiss: false };

/** How a popup is loaded and, unless its opener wants otherwise, looks; with its class in the global style sheet. */
export type PopupEntry = { load: () => Promise<Type<unknown>>; look: Look; cssClass?: string };

/** The app's popups. The shell provides them, so that the core knows no page. */
export const POPUPS = new InjectionToken<Partial<Record<PopupKind, PopupEntry>>>('popups');

/** The popup that a component is shown in: what it was given, and the way to answer. */
export class Popup<K extends PopupKind> {
  private resolve!: (answer: PopupAnswer<K> | undefined) => void;
  /** The first answer, or nothing when the popup left without one. */
  readonly answered = new Promise<PopupAnswer<K> | undefined>((resolve) => (this.resolve = resolve));
  overlay?: HTMLIonPopoverElement | HTMLIonModalElement;

  constructor(readonly inputs: PopupInputs<K>) {}

  /** Answers at once, then closes. Only the first answer counts. */
  answer(answer: PopupAnswer<K>) {
    this.answerAndStay(answer);
    this.close();
  }

  answerAndStay(answer: PopupAnswer<K>) {
    this.resolve(answer);
  }

  close() {
    void this.overlay?.dismiss();
  }

  left() {
    this.resolve(undefined);
  }
}

/** In a popup's component: `popup = injectPopup('sort')`. */
export const injectPopup = <K extends PopupKind>(_kind: K): Popup<K> => inject<Popup<K>>(Popup);

@Injectable({ providedIn: 'root' })
export class PopupOpener {
  private readonly entries = inject(POPUPS);
  private readonly injector = inject(Injector);
  private readonly popovers = inject(PopoverController);
  private readonly modals = inject(ModalController);

  /** Shows a popup and completes with its answer, or with nothing when it was closed without one. */
  async openPopup<K extends PopupKind>(kind: K, inputs: PopupInputs<K>, look?: Look): Promise<PopupAnswer<K> | undefined> {
    const entry = this.entries[kind];
    if (!entry) return undefined;
    const popup = new Popup<K>(inputs);
    const { overlay, ...options } = look ?? entry.look;
    const shown = {
      ...options,
      component: await entry.load(),
      cssClass: entry.cssClass,
      injector: Injector.create({ providers: [{ provide: Popup, useValue: popup }], parent: this.injector }),
    };
    popup.overlay = overlay === 'modal' ? await this.modals.create(shown) : await this.popovers.create(shown);
    void popup.overlay.onWillDismiss().then(() => popup.left());
    await popup.overlay.present();
    return popup.answered;
  }
}
