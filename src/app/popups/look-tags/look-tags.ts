import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { RankedChoice } from '@app/common/forms/ranked-choice';
import { PageBar } from '@app/common/ui/page-bar';
import { AppAssets } from '@app/core/static/app-assets';
import { injectPopup } from '@app/core/ui/popups';
import { UtilHelperLite } from '@app/core/ui/util-helper-lite';
import { IonButton, IonContent, IonHeader, IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { send } from 'ionicons/icons';

/** Lets a user say what they look and sound like, the most telling first. */
@Component({
  selector: 'app-visual-modal',
  imports: [IonButton, IonContent, IonHeader, IonIcon, PageBar, RankedChoice, TranslatePipe],
  template: `
    <ion-header class="ion-no-border">
      <app-page-bar [modal]="true" [title]="'Visual' | translate" (back)="close()">
        <ion-button [disabled]="!changed()" [attr.aria-label]="'OK' | translate" (click)="updateVisual()">
          <ion-icon slot="icon-only" name="send" aria-hidden="true" />
        </ion-button>
      </app-page-bar>
    </ion-header>
    <ion-content class="ion-padding">
      <app-ranked-choice full="User_Visual_Max" [most]="5" [options]="tags" [(chosen)]="chosen" />
    </ion-content>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VisualModalComponent {
  private readonly utilHelper = inject(UtilHelperLite);
  private readonly popup = injectPopup('lookTags');
  protected readonly tags = AppAssets.visual_list;
  private readonly before = this.known(this.popup.inputs.visuals);
  protected readonly chosen = signal<readonly number[]>(this.before);
  protected readonly changed = computed(() => this.chosen() !== this.before && this.chosen().length > 0);

  constructor() {
    addIcons({ send });
  }

  protected updateVisual() {
    this.popup.answer({ choice: this.chosen().join(',') });
  }

  protected close() {
    this.utilHelper.btnFeedback(2);
    this.popup.close();
  }

  private known(visuals: string) {
    const chosen = String(visuals).split(',').filter(Boolean).map(Number);
    return chosen.filter((idx) => this.tags.some((tag) => tag.idx === idx));
  }
}
