import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { ParamProvider } from '@app/core/param/param';
import { type Media, video } from '@app/core/pictures';
import { tick } from '@app/core/ui/touch-feedback';
import { UtilHelper } from '@app/core/ui/util-helper';
import { Slider } from '../slider/slider';
import { Picture } from '../ui/picture';
import { Video } from '../ui/video';

/** The photos or the video of what a page is about. A tap opens a photo over the whole screen. */
@Component({
  selector: 'app-media-show',
  imports: [Picture, Slider, Video],
  template: `
    @let shown = media();
    @if (shown.imageX; as files) {
      @if (shown.type === video) {
        <app-video autoplay [muted]="param.mode() === 'ios'" [poster]="shown.image![0]" [src]="files[0]" />
      } @else {
        <app-slider [turnsAfter]="turnsAfter()">
          @for (photo of files; track photo; let k = $index) {
            <button #slide type="button" [attr.aria-label]="k + 1" (click)="photoView(k)">
              <app-picture [preview]="shown.image![k]" [src]="photo" />
            </button>
          }
        </app-slider>
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }

    button {
      aspect-ratio: 1;
    }

    app-video {
      max-height: 72vh;
      background: var(--z-stage);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MediaShow {
  private readonly utilHelper = inject(UtilHelper);
  protected readonly param = inject(ParamProvider);
  protected readonly video = video;

  readonly media = input.required<Media>();
  /** Photos move on by themselves after so many milliseconds. */
  readonly turnsAfter = input(0);

  protected photoView(index: number) {
    this.utilHelper.btnFeedback(tick);
    void this.utilHelper.openPopup('images', { imgs: this.media().imageX ?? [], index });
  }
}
