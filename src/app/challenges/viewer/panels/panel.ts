import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, contentChild, ElementRef, inject, input, model, TemplateRef, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { nameByHeading } from '@app/core/ui/modals';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonModal } from '@ionic/angular/ion-modal';
import { addIcons } from 'ionicons';
import { close } from 'ionicons/icons';
import { fromEvent } from 'rxjs';

/**
 * A panel over the lower part of a page, which goes on behind it. A pull, a tap beside it and the phone's back button
 * close it. Whoever comes back from what they have opened in it finds it as it was. Its template holds what a page
 * holds, and is made anew at each opening:
 *
 *     <app-panel [title]="'REPLY' | translate" [(open)]="comments">
 *       <ng-template>
 *         <ion-content>…</ion-content>
 *         <ion-footer>…</ion-footer>
 *       </ng-template>
 *     </app-panel>
 */
@Component({
  selector: 'app-panel',
  imports: [IonIcon, IonModal, NgTemplateOutlet, TranslatePipe],
  template: `
    <!-- Its handle is pulled. One that takes taps takes focus too, and then fights with an alert above the panel over it. -->
    <ion-modal
      class="panel"
      handleBehavior="none"
      [isOpen]="open()"
      [breakpoints]="[0, 1]"
      [initialBreakpoint]="1"
      (didPresent)="nameByHeading($any($event.target))"
      (willDismiss)="open.set(false)"
    >
      <ng-template>
        <header>
          <h2 class="one-line">{{ title() }}</h2>
          <button type="button" [attr.aria-label]="'Close' | translate" (click)="open.set(false)">
            <ion-icon name="close" aria-hidden="true" />
          </button>
        </header>
        <ng-container [ngTemplateOutlet]="content()" />
      </ng-template>
    </ion-modal>
  `,
  styles: `
    header {
      display: flex;
      align-items: center;
      padding: var(--z-space-2) var(--z-space-2) 0 var(--z-space-4);
    }

    h2 {
      flex: 1;
      margin: 0;
      font-size: var(--z-type-l);
    }

    button {
      width: var(--z-touch);
      height: var(--z-touch);
      font-size: var(--z-space-6);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Panel {
  readonly open = model.required<boolean>();
  readonly title = input('');
  protected readonly nameByHeading = nameByHeading;
  protected readonly content = contentChild.required(TemplateRef);
  private readonly modal = viewChild.required<IonModal, ElementRef<HTMLElement>>(IonModal, { read: ElementRef });
  private readonly place = inject<ElementRef<Element>>(ElementRef).nativeElement;

  constructor() {
    addIcons({ close });
    // It lies over all pages, not in its own, so it has to leave and come back with it.
    this.follow('ionViewWillLeave', () => true);
    this.follow('ionViewDidEnter', () => !!this.place.closest('.ion-page-hidden'));
  }

  private follow(event: string, isHidden: () => boolean) {
    fromEvent(document, event, { capture: true }).pipe(takeUntilDestroyed()).subscribe(({ target }) => {
      if (!this.open() || !(target as Element).contains(this.place)) return;
      const { classList, style } = this.modal().nativeElement;
      classList.toggle('overlay-hidden', isHidden());
      // It would show once more while it ends with its page.
      style.visibility = isHidden() ? 'hidden' : '';
    });
  }
}
