import { ChangeDetectionStrategy, Component, type ElementRef, linkedSignal, signal, viewChild } from '@angular/core';
import { Page } from '@app/common/page/page';
import { EmptyNote } from '@app/common/ui/empty-note';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { AppAssets } from '@app/core/static/app-assets';
import { IonContent } from '@ionic/angular/ion-content';
import { ApplyBar } from '@app/common/ui/apply-bar';
import type { OneOf } from '@app/core/one-of';
import { crops } from '@app/core/param/records/media';
import { tick } from '@app/core/ui/touch-feedback';
import { type Area, largest, type Size } from '../frame/area';
import { Frame } from '../frame/frame';

/** The pictures that editors ask for. */
const outputs: Record<OneOf<typeof crops>, Size> = {
  [crops.square]: { width: 900, height: 900 },
  [crops.largeSquare]: { width: 1100, height: 1100 },
  [crops.portrait]: { width: 1000, height: 1400 },
};

/** Crops a photo for the editor that picked it. */
@Component({
  selector: 'app-img-pick',
  imports: [ApplyBar, EmptyNote, Frame, IonContent, TranslatePipe],
  templateUrl: './img-pick.html',
  styleUrl: './img-pick.scss',
  host: { class: 'on-stage' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ImgPickPage extends Page<'util/img-pick'> {
  protected readonly ass = AppAssets;
  protected readonly state = signal<'loading' | 'ready' | 'applied' | 'failed'>('loading');
  protected readonly size = signal<Size>({ width: 1, height: 1 });
  protected readonly area = linkedSignal(() => largest(this.size(), this.output.width / this.output.height));
  private readonly photo = viewChild<ElementRef<HTMLImageElement>>('photo');
  private readonly output = outputs[this.record.enterflag];

  override ionViewDidEnter() {
    super.ionViewDidEnter();
    this.timers.after(30, () => void this.utilHelper.loadingEnd());
  }

  protected loaded({ naturalWidth, naturalHeight }: HTMLImageElement) {
    this.size.set({ width: naturalWidth, height: naturalHeight });
    this.state.set('ready');
  }

  protected async applyPhoto() {
    const photo = this.photo()?.nativeElement;
    if (!photo || this.state() !== 'ready') return;
    this.state.set('applied');
    const { callback, slot } = this.record;
    await callback({ img_data: [cropped(photo, this.area(), this.output)], slot });
    await this.close(tick);
  }
}

/** The area as a JPEG of exactly this size. What lies outside the photo is black. */
const cropped = (photo: HTMLImageElement, area: Area, { width, height }: Size) => {
  const canvas = document.createElement('canvas');
  Object.assign(canvas, { width, height });
  const paper = canvas.getContext('2d')!;
  paper.fillStyle = '#000';
  paper.fillRect(0, 0, width, height);
  paper.imageSmoothingQuality = 'high';
  const scale = width / area.width;
  const { naturalWidth, naturalHeight } = photo;
  paper.drawImage(photo, -area.left * scale, -area.top * scale, naturalWidth * scale, naturalHeight * scale);
  return canvas.toDataURL('image/jpeg', 1);
};
