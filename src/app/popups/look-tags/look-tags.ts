import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { RankedChoice } from '@app/common/forms/ranked-choice';
import { AppAssets } from '@app/core/static/app-assets';
import { injectPopup } from '@app/core/ui/popups';
import { UtilHelperLite } from '@app/core/ui/util-helper-lite';
import { IonContent } from '@ionic/angular/ion-content';
import { ApplyBar } from '@app/common/ui/apply-bar';

/** Lets a user say what they look and sound like, the most telling first. */
@Component({
  selector: 'app-visual-modal',
  imports: [ApplyBar, IonContent, RankedChoice],
  template: `
    <app-apply-bar heading="Visual" [ready]="changed()" (applied)="updateVisual()" (closed)="close()" />
    <ion-content class="ion-padding">
      <app-ranked-choice
        [most]="5"
        [options]="tags"
        [(chosen)]="chosen"
        (refused)="utilHelper.presentToast('User_Visual_Max', 'middle')"
      />
    </ion-content>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VisualModalComponent {
  protected readonly utilHelper = inject(UtilHelperLite);
  private readonly popup = injectPopup('lookTags');
  protected readonly tags = AppAssets.visual_list;
  private readonly before = this.known(this.popup.inputs.visuals);
  protected readonly chosen = signal<readonly number[]>(this.before);
  protected readonly changed = computed(() => this.chosen() !== this.before && this.chosen().length > 0);

  protected updateVisual() {
    this.popup.answer({ choice: this.chosen().join(',') });
  }

  protected close() {
    this.utilHelper.btnFeedback();
    this.popup.close();
  }

  private known(visuals: string) {
    const chosen = String(visuals).split(',').filter(Boolean).map(Number);
    return chosen.filter((idx) => this.tags.some((tag) => tag.idx === idx));
  }
}
