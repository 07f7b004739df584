import { ChangeDetectionStrategy, Component, ElementRef, inject, input, output } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { AppAssets } from '@app/core/static/app-assets';
import { IonButton } from '@ionic/angular/ion-button';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { checkmark } from 'ionicons/icons';
import { MissingNote } from '../forms/missing-note';
import { PageBar } from './page-bar';

/** The bar over something that is chosen or edited: closes without it on the left, takes it on the right. */
@Component({
  selector: 'app-apply-bar',
  imports: [IonButton, IonHeader, IonIcon, MissingNote, PageBar, TranslatePipe],
  template: `
    <ion-header>
      <app-page-bar [modal]="true" [title]="heading() | translate" (back)="closed.emit()">
        <ion-button [disabled]="!ready() || !!missing().length" [attr.aria-label]="'OK' | translate" (click)="applied.emit()">
          @if (icon() === 'send') {
            <img slot="icon-only" alt="" width="24" height="24" [src]="ass.send_activ" />
          } @else {
            <ion-icon slot="icon-only" aria-hidden="true" name="checkmark" />
          }
        </ion-button>
        <app-missing-note [fields]="missing()" />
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
  protected readonly ass = AppAssets;
  readonly heading = input.required<TextKey>();
  /** The paper plane sends something away; the check mark takes what was chosen here. */
  readonly icon = input<'checkmark' | 'send'>('checkmark');
  readonly ready = input(true);
  /** What it still needs. */
  readonly missing = input<readonly TextKey[]>([]);
  readonly applied = output();
  readonly closed = output();
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    addIcons({ checkmark });
  }

  /** A tap on the bar leads to the first field, also one on its pale button, which takes none. */
  protected lead({ target }: Event) {
    if (!(target as Element).closest('ion-button')) void this.host.parentElement?.querySelector('ion-content')?.scrollToTop(300);
  }
}
