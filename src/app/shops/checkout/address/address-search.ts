import { afterNextRender, ChangeDetectionStrategy, Component, type ElementRef, inject, viewChild } from '@angular/core';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { injectPopup } from '@app/core/ui/popups';
import { UtilHelperLite } from '@app/core/ui/util-helper-lite';
import { AppEnvironment } from '@env';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { close } from 'ionicons/icons';
import { foundAddress } from './found-address';

/** The search for Korean addresses. It is a page of its own, outside the app, and only tells what was chosen. */
@Component({
  selector: 'app-local-popup',
  imports: [IonIcon, TranslatePipe],
  template: `
    <button type="button" (click)="leave()">
      <h2>{{ 'Address_Search' | translate }}</h2>
      <ion-icon name="close" [attr.aria-label]="'Close' | translate" />
    </button>
    <iframe #search [title]="'Address_Search' | translate"></iframe>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      height: min(560px, 80vh);
    }

    button {
      display: flex;
      align-items: center;
      justify-content: space-between;
      min-height: 52px;
      padding: 0 var(--z-space-4);
    }

    h2 {
      margin: 0;
      font-size: var(--z-type-l);
    }

    ion-icon {
      font-size: 24px;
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
  private readonly popup = injectPopup('address');
  private readonly utilHelper = inject(UtilHelperLite);
  private readonly search = viewChild.required<ElementRef<HTMLIFrameElement>>('search');

  constructor() {
    addIcons({ close });
    afterNextRender(() => (this.search().nativeElement.src = AppEnvironment.postcode_url));
  }

  protected hear({ source, data }: MessageEvent) {
    const found = source === this.search().nativeElement.contentWindow && foundAddress(data);
    if (found) this.popup.answer(found);
  }

  protected leave() {
    this.utilHelper.btnFeedback(2);
    this.popup.close();
  }
}
