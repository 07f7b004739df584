import { afterNextRender, ChangeDetectionStrategy, Component, type ElementRef, viewChild } from '@angular/core';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { injectPopup } from '@app/core/ui/popups';
import { PopupHead } from '@app/popups/popup-head';
import { AppEnvironment } from '@env';
import { foundAddress } from './found-address';

/** The search for Korean addresses. It is a page of its own, outside the app, and only tells what was chosen. */
@Component({
  selector: 'app-local-popup',
  imports: [PopupHead, TranslatePipe],
  template: `
    <app-popup-head whole title="Address_Search" (closed)="popup.close()" />
    <iframe #search [title]="'Address_Search' | translate"></iframe>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      height: min(560px, 80vh);
    }

    app-popup-head {
      padding: 0 var(--z-space-4);
    }

    iframe {
      flex: 1;
      border: 0;
    }
  `,
  host: { '(window:message)': 'hear($event)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LocalPopupComponent {
  protected readonly popup = injectPopup('address');
  private readonly search = viewChild.required<ElementRef<HTMLIFrameElement>>('search');

  constructor() {
    afterNextRender(() => (this.search().nativeElement.src = AppEnvironment.postcode_url));
  }

  protected hear({ source, data }: MessageEvent) {
    const found = source === this.search().nativeElement.contentWindow && foundAddress(data);
    if (found) this.popup.answer(found);
  }
}
