import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { Slider } from '@app/common/slider/slider';
import { Video } from '@app/common/ui/video';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { ParamProvider } from '@app/core/param/param';
import { pictureViews } from '@app/core/ui/popup-kinds';
import { injectPopup } from '@app/core/ui/popups';
import { UtilHelperLite } from '@app/core/ui/util-helper-lite';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { trashOutline } from 'ionicons/icons';
import { OverBar } from '../over-bar';
import { Zoom } from './zoom';

/** Photos or videos over the whole screen, one page each. */
@Component({
  selector: 'app-image-modal',
  imports: [IonButton, IonIcon, OverBar, Slider, TranslatePipe, Video, Zoom],
  templateUrl: './images.html',
  styleUrl: './images.scss',
  host: { class: 'on-stage' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ImageModalComponent {
  private readonly popup = injectPopup('images');
  private readonly utilHelper = inject(UtilHelperLite);

  protected readonly imgs = [this.popup.inputs.imgs].flat();
  private readonly flg = this.popup.inputs.flg ?? pictureViews.counted;
  protected readonly counted = this.flg === pictureViews.counted;
  protected readonly deletable = this.flg === pictureViews.deletable;
  protected readonly videos = this.flg === pictureViews.videos;
  protected readonly muted = inject(ParamProvider).mode() === 'ios';
  protected readonly start = Number(this.popup.inputs.index ?? 0);
  protected readonly index = signal(this.start);

  constructor() {
    addIcons({ trashOutline });
  }

  protected close() {
    this.utilHelper.btnFeedback();
    this.popup.close();
  }

  protected doDeleteCallback() {
    this.utilHelper.btnFeedback();
    this.popup.answer({ flg: true });
  }
}
