import { inject, Injectable, Injector, runInInjectionContext } from '@angular/core';
import type { ModalOptions } from '@ionic/angular';
import { modalController } from '@ionic/core/components';

/** Sheets over the whole page. Ionic's part of them is large, so it comes with the first one. */
@Injectable({ providedIn: 'root' })
export class Modals {
  private readonly injector = inject(Injector);

  readonly dismiss = (answer?: unknown) => modalController.dismiss(answer);

  async create(options: ModalOptions) {
    const { ModalController } = await import('@ionic/angular/modal-controller');
    const modal = await runInInjectionContext(this.injector, () => new ModalController()).create(options);
    modal.addEventListener('ionModalDidPresent', () => nameByHeading(modal));
    return modal;
  }
}

/** Screen readers announce a dialog by its name: its heading, or what its picture shows. */
export function nameByHeading(modal: HTMLIonModalElement) {
  const name = modal.querySelector('ion-title, h1, h2')?.textContent?.trim() || modal.querySelector('img')?.alt;
  if (name) modal.shadowRoot?.querySelector('[role=dialog]')?.setAttribute('aria-label', name);
}
