import { ChangeDetectionStrategy, Component, ElementRef, inject, input, output } from '@angular/core';
import { PageBar } from './page-bar';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { IonButton } from '@ionic/angular/ion-button';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { checkmark, send } from 'ionicons/icons';

/** The bar over something that is chosen or edited: closes without it on the left, takes it on the right. */
@Component({
  selector: 'app-apply-bar',
  imports: [IonButton, IonHeader, IonIcon, PageBar, TranslatePipe],
  template: `
    <ion-header>
      <app-page-bar [modal]="true" [title]="heading() | translate" (back)="closed.emit()">
        <ion-button [disabled]="!ready()" [attr.aria-label]="'OK' | translate" (click)="applied.emit()">
          <ion-icon slot="icon-only" aria-hidden="true" [name]="icon()" />
        </ion-button>
      </app-page-bar>
    </ion-header>
  `,
  host: { '(click)': 'lead($event)' },
  styles: `
    :host {
      display: contents;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ApplyBar {
  readonly heading = input.required<TextKey>();
  /** The paper plane sends something away; the check mark takes what was chosen here. */
  readonly icon = input<'checkmark' | 'send'>('checkmark');
  readonly ready = input(true);
  readonly applied = output();
  readonly closed = output();
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    addIcons({ checkmark, send });
  }

  /** What is still missing stands above the fields. A tap on the bar leads there, also one on its pale button, which takes none. */
  protected lead({ target }: Event) {
    if (!(target as Element).closest('ion-button')) void this.host.parentElement?.querySelector('ion-content')?.scrollToTop(300);
  }
}
