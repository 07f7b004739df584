import { inject, Injectable, InjectionToken, Injector, type Type } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import { hideKeyboard } from '@app/device/keyboard';
import type { PopoverOptions } from '@ionic/angular';
import { NavController } from '@ionic/angular/nav-controller';
import { PopoverController } from '@ionic/angular/popover-controller';
import { filter, firstValueFrom, takeUntil } from 'rxjs';
import { closes } from './closing';
import { Modals, nameAsItComes } from './modals';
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

/** At the lower edge, where thumbs are; for choosing one of many. */
export const sheet: Look = { overlay: 'modal', mode: 'md', backdropDismiss: true };

/** How a popup is loaded and, unless its opener wants otherwise, looks; with its class in the global style sheet. */
export type PopupEntry = {
  load: () => Promise<Type<unknown>>;
  look: Look;
  cssClass?: string;
  /** An anchored popup stands at the finger, not beside what it touched. */
  reference?: 'event';
};

/** The app's popups. The shell provides them, so that the core knows no page. */
export const POPUPS = new InjectionToken<Partial<Record<PopupKind, PopupEntry>>>('popups');

/** The popup that a component is shown in: what it was given, and the way to answer. */
export class Popup<K extends PopupKind = PopupKind> {
  private resolve!: (answer: PopupAnswer<K> | undefined) => void;
  /** The first answer, or nothing when the popup left without one. */
  readonly answered = new Promise<PopupAnswer<K> | undefined>((resolve) => (this.resolve = resolve));
  private overlay?: HTMLIonPopoverElement | HTMLIonModalElement;

  constructor(readonly inputs: PopupInputs<K>) {}

  /** Answers at once, then closes. Only the first answer counts. */
  answer(answer: PopupAnswer<K>) {
    this.answerAndStay(answer);
    this.close();
  }

  /** For a popup that covers the page until whoever asked has gone elsewhere. */
  answerAndStay(answer: PopupAnswer<K>) {
    this.resolve(answer);
  }

  /** Nobody has seen it, and nobody will. */
  withdraw() {
    this.resolve(undefined);
  }

  /** The keyboard goes first, so that the page does not jump behind the popup. */
  close() {
    if (this.overlay) closes(this.overlay.onDidDismiss());
    setTimeout(() => this.overlay?.dismiss(), hideKeyboard() ? 300 : 0);
  }

  async present(overlay: HTMLIonPopoverElement | HTMLIonModalElement) {
    this.overlay = overlay;
    void overlay.onWillDismiss().then(() => this.resolve(undefined));
    giveFocusBack(overlay);
    await overlay.present();
    startKeyboardIn(overlay);
  }
}

/** Ionic gives the focus back to what had it, and scrolls there. This comes first, and lets the page stand still. */
function giveFocusBack(overlay: HTMLIonPopoverElement | HTMLIonModalElement) {
  const { activeElement } = document;
  const opener = (activeElement?.shadowRoot?.activeElement ?? activeElement) as HTMLElement | null;
  void overlay.onDidDismiss().then(() => {
    if (document.activeElement === document.body) opener?.focus({ preventScroll: true });
  });
}

/** Popups mark the field or the button where a keyboard begins with `data-first`. A quick finger has begun elsewhere by then. */
function startKeyboardIn(overlay: HTMLElement) {
  if (overlay.querySelector(':is(input, textarea):focus')) return;
  const first = overlay.querySelector<HTMLElement>('[data-first]');
  (first?.shadowRoot?.querySelector('button') ?? first)?.focus({ preventScroll: true });
}

/** In a popup's component: `popup = injectPopup('sort')`. */
export const injectPopup = <K extends PopupKind>(_kind: K): Popup<K> => inject<Popup<K>>(Popup);

@Injectable({ providedIn: 'root' })
export class PopupOpener {
  private readonly entries = inject(POPUPS);
  private readonly injector = inject(Injector);
  private readonly popovers = inject(PopoverController);
  private readonly modals = inject(Modals);
  private readonly router = inject(Router);
  private readonly navigation = inject(NavController);
  private readonly pageLeft = this.router.events.pipe(filter((event) => event instanceof NavigationStart));
  private readonly coming = new Set<PopupKind>();
  /** Until every alert on the screen has been read. */
  private alerts: Promise<unknown> = Promise.resolve();

  /**
   * Shows a popup and completes with its answer, or with nothing when it closed without one or could not be shown. `fails`
   * hears of that: its code may be out of reach.
   */
  async openPopup<K extends PopupKind>(
    kind: K, inputs: PopupInputs<K>, look?: Look, fails?: () => void,
  ): Promise<PopupAnswer<K> | undefined> {
    // The second half of a double tap. Alerts come from failures, and each has something of its own to say.
    if (this.coming.has(kind) && kind !== 'alert') return undefined;
    const popup = new Popup<K>(inputs);
    this.coming.add(kind);
    if (kind === 'alert') this.alerts = Promise.all([this.alerts, popup.answered]);
    try {
      await this.show(kind, popup, look);
    } catch (error) {
      console.error(`The popup "${kind}" could not be shown`, error);
      popup.withdraw();
      fails?.();
    } finally {
      this.coming.delete(kind);
    }
    return popup.answered;
  }

  private async popover(options: PopoverOptions) {
    const popover = await this.popovers.create({ ...options, htmlAttributes: { role: 'dialog' } });
    nameAsItComes(popover);
    return popover;
  }

  /**
   * A push message or a sign-out may take the page away underneath. The browser's back button closes the popup alone;
   * where it leads to is left to Ionic to guess, while a page that closes says so.
   */
  private makeWay(popup: { close: () => void }, { navigationTrigger }: NavigationStart) {
    if (navigationTrigger === 'popstate' && this.navigation['direction'] === 'auto') this.router.currentNavigation()?.abort();
    popup.close();
  }

  /** Where the person is, once they have arrived there. */
  private async pageNow() {
    while (this.router.currentNavigation()) await firstValueFrom(this.router.events);
    return this.router.url;
  }

  private async show<K extends PopupKind>(kind: K, popup: Popup<K>, chosen?: Look) {
    const entry = this.entries[kind];
    if (!entry) throw new Error('not built');
    const { load, look: usual, ...place } = entry;
    const { overlay, ...look } = chosen ?? usual;
    const page = this.router.url;
    const component = await load();
    const options = {
      ...look,
      ...place,
      component,
      injector: Injector.create({ providers: [{ provide: Popup, useValue: popup }], parent: this.injector }),
    };
    const made = await (overlay === 'modal' ? this.modals.create(options) : this.popover(options));
    // Nobody can touch anything beside an alert: what comes by itself waits until it was read.
    if (kind !== 'alert') await this.alerts;
    // The first of its kind may take a while to come.
    if (kind !== 'alert' && (await this.pageNow()) !== page) {
      made.remove();
      return popup.withdraw();
    }
    // An alert stays until it was read. Every other popup goes with its page, also while it still moves in.
    if (kind !== 'alert') this.pageLeft.pipe(takeUntil(popup.answered)).subscribe((event) => this.makeWay(popup, event));
    await popup.present(made);
  }
}
