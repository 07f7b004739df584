import { inject, Injectable, Injector, runInInjectionContext } from '@angular/core';
import type { ModalOptions } from '@ionic/angular';
import { modalController } from '@ionic/core/components';

/** Ionic's part of them is large, and comes later than the app. */
export const modalsFile = () => import('@ionic/angular/modal-controller');

/** Sheets over the whole page. */
@Injectable({ providedIn: 'root' })
export class Modals {
  private readonly injector = inject(Injector);

  readonly dismiss = (answer?: unknown) => modalController.dismiss(answer);

  async create(options: ModalOptions) {
    const { ModalController } = await modalsFile();
    const modal = await runInInjectionContext(this.injector, () => new ModalController()).create(options);
    nameAsItComes(modal);
    return modal;
  }
}

type Overlay = HTMLIonModalElement | HTMLIonPopoverElement;

/** Screen readers announce a dialog by its name: its heading, what its picture or film is called, or all that stands in it. */
export function nameByHeading(overlay: Overlay) {
  const heading = overlay.querySelector('ion-title, h1, h2')?.textContent?.trim();
  const media = overlay.querySelector('img')?.alt || overlay.querySelector('video')?.getAttribute('aria-label');
  const name = heading || media || overlay.textContent?.trim();
  const dialog = overlay.shadowRoot?.querySelector('[role=dialog]') ?? overlay;
  if (name) dialog.setAttribute('aria-label', name);
}

/** It has its name when the focus arrives in it. */
export const nameAsItComes = (overlay: Overlay) =>
  overlay.addEventListener('willPresent', () => requestAnimationFrame(() => nameByHeading(overlay)));
