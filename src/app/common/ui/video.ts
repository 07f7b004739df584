import { booleanAttribute, ChangeDetectionStrategy, Component, computed, type ElementRef, input, viewChild } from '@angular/core';
import { AppAssets } from '@app/core/static/app-assets';
import { fromFirstPicture } from './first-picture';
import { onLeavingScreen } from './near-screen';

/** A video that plays in its place, with the controls that belong to it, and stops when it leaves the screen. */
@Component({
  selector: 'app-video',
  template: `
    <video
      #video
      controls
      controlslist="nodownload nofullscreen noplaybackrate"
      playsinline
      preload="metadata"
      [autoplay]="autoplay()"
      [muted]="muted()"
      [poster]="poster()"
      [src]="source()"
    ></video>
  `,
  styles: `
    :host,
    video {
      display: block;
      width: 100%;
    }

    video {
      height: 100%;
      max-height: inherit;
      object-fit: contain;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Video {
  readonly src = input.required<string>();
  readonly autoplay = input(false, { transform: booleanAttribute });
  readonly muted = input(false, { transform: booleanAttribute });
  readonly poster = input<string>(AppAssets.back_1x1);
  protected readonly source = computed(() => fromFirstPicture(this.src()));
  private readonly video = viewChild.required<ElementRef<HTMLVideoElement>>('video');

  constructor() {
    onLeavingScreen(() => this.video().nativeElement.pause());
  }
}
