import { ChangeDetectionStrategy, Component, DestroyRef, inject, signal } from '@angular/core';
import { Page } from '@app/common/page/page';
import { type ClipRules, editVideo, hasVideoEditor } from '@app/device/video-editor';
import { IonContent } from '@ionic/angular/ion-content';
import { ApplyBar } from '@app/common/ui/apply-bar';
import { clipFrames, clipLengths, type PickedVideo } from '@app/core/param/records/media';
import { tick } from '@app/core/ui/touch-feedback';
import { ClipEditor } from './clip-editor';

/** The shortest and the longest clip in seconds. */
const lengths: Record<PickedVideo['trimflg'], [number, number]> = {
  [clipLengths.aMinute]: [5, 60],
  [clipLengths.threeMinutes]: [5, 180],
  [clipLengths.mission]: [10, 180],
  [clipLengths.fiveMinutes]: [1, 300],
};

const frames: Record<PickedVideo['cropflg'], ClipRules['frames']> = {
  [clipFrames.all]: ['3:5', '3:4', '1:1', '4:3'],
  [clipFrames.tall]: ['1:2', '3:5'],
  [clipFrames.square]: ['1:1'],
};

/** Cuts and frames a video for the editor that picked it. */
@Component({
  selector: 'app-video-pick',
  imports: [ApplyBar, ClipEditor, IonContent],
  templateUrl: './video-pick.html',
  styleUrl: './video-pick.scss',
  host: { class: 'on-stage' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class VideoPickPage extends Page<'util/video-pick'> {
  protected readonly rules = rulesOf(this.record);
  /** The app's own editor stands in where the device has none. */
  protected readonly editing = signal(!hasVideoEditor());
  protected readonly clip = signal('');
  protected readonly applied = signal(false);

  constructor() {
    super();
    inject(DestroyRef).onDestroy(() => this.forget());
  }

  override ionViewDidEnter() {
    super.ionViewDidEnter();
    if (this.editing()) void this.utilHelper.loadingEnd();
    else void this.editOnPhone();
  }

  protected show(clip: string) {
    this.editing.set(false);
    this.clip.set(clip);
  }

  protected unreadable() {
    this.utilHelper.presentToast('Media_Unreadable', 'middle');
    void this.close();
  }

  protected async applyVideo() {
    if (!this.clip() || this.applied()) return;
    this.applied.set(true);
    await this.record.callback({ v_data: this.clip() });
    await this.close(tick);
  }

  private async editOnPhone() {
    const clip = await editVideo(this.record.data, this.rules).catch((error) => console.error(error));
    void this.utilHelper.loadingEnd();
    if (clip) this.show(clip);
    else void this.close();
  }

  /** Frees what the browser holds in memory for this page alone. */
  private forget() {
    const { data } = this.record;
    if (!this.applied()) URL.revokeObjectURL(this.clip());
    if (this.clip() !== data) URL.revokeObjectURL(data);
  }
}

const rulesOf = ({ trimflg, cropflg }: PickedVideo): ClipRules => {
  const [shortest, longest] = lengths[trimflg];
  return { shortest, longest, frames: frames[cropflg] };
};
