import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { PageBar } from '@app/common/ui/page-bar';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { IonButton } from '@ionic/angular/ion-button';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { send } from 'ionicons/icons';

/** The bar over something that is chosen or edited: closes without it on the left, takes it on the right. */
@Component({
  selector: 'app-apply-bar',
  imports: [IonButton, IonHeader, IonIcon, PageBar, TranslatePipe],
  template: `
    <ion-header>
      <app-page-bar [modal]="true" [title]="heading() | translate" (back)="closed.emit()">
        <ion-button [disabled]="!ready()" [attr.aria-label]="'OK' | translate" (click)="applied.emit()">
          <ion-icon slot="icon-only" name="send" aria-hidden="true" />
        </ion-button>
      </app-page-bar>
    </ion-header>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ApplyBar {
  /** The key of its text. */
  readonly heading = input.required<TextKey>();
  readonly ready = input(true);
  readonly applied = output();
  readonly closed = output();

  constructor() {
    addIcons({ send });
  }
}
