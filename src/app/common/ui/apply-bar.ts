import { afterRenderEffect, ChangeDetectionStrategy, Component, ElementRef, inject, input, output, viewChild } from '@angular/core';
import { MissingNote } from '../forms/missing-note';
import { PageBar } from './page-bar';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { IonButton } from '@ionic/angular/ion-button';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { checkmark, send } from 'ionicons/icons';

/**
 * The bar over something that is chosen or edited: closes without it on the left, takes it on the right. Above the page's
 * fields it says what is still missing.
 */
@Component({
  selector: 'app-apply-bar',
  imports: [IonButton, IonHeader, IonIcon, MissingNote, PageBar, TranslatePipe],
  template: `
    <ion-header>
      <app-page-bar [modal]="true" [title]="heading() | translate" (back)="closed.emit()">
        <ion-button [disabled]="!ready() || !!missing()?.length" [attr.aria-label]="'OK' | translate" (click)="applied.emit()">
          <ion-icon slot="icon-only" aria-hidden="true" [name]="icon()" />
        </ion-button>
      </app-page-bar>
    </ion-header>
    @if (missing(); as fields) {
      <app-missing-note [fields]="fields" />
    }
  `,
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
  /** The names of what is still needed, where anything can be. */
  readonly missing = input<readonly TextKey[]>();
  readonly applied = output();
  readonly closed = output();
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly note = viewChild(MissingNote, { read: ElementRef });

  constructor() {
    addIcons({ checkmark, send });
    // It scrolls away with the fields: a keyboard leaves no room for what stays.
    afterRenderEffect(() => {
      const note = this.note()?.nativeElement;
      if (note) this.host.parentElement?.querySelector(':scope > ion-content')?.prepend(note);
    });
  }
}
