import { booleanAttribute, ChangeDetectionStrategy, Component, computed, type ElementRef, input, linkedSignal, viewChild } from '@angular/core';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { AppAssets } from '@app/core/static/app-assets';
import { fromFirstPicture } from './first-picture';
import { onLeavingScreen } from './near-screen';
import { playAlone } from './one-film';

/** A video that plays in its place, with the controls that belong to it, and stops when it leaves the screen. */
@Component({
  selector: 'app-video',
  imports: [TranslatePipe],
  template: `
    <video
      #video
      controls
      [attr.aria-label]="'Video' | translate"
      controlslist="nodownload nofullscreen noplaybackrate"
      playsinline
      preload="metadata"
      [autoplay]="autoplay()"
      [muted]="muted()"
      [poster]="poster()"
      [src]="source()"
      (play)="video.muted || playAlone(video)"
      (error)="fails.set(true)"
      (loadeddata)="fails.set(false)"
    ></video>
    @if (fails()) {
      <p>{{ 'Film_Fails' | translate }}</p>
    }
  `,
  styles: `
    :host,
    video {
      position: relative;
      display: block;
      width: 100%;
    }

    p {
      position: absolute;
      inset: 0;
      display: grid;
      place-items: center;
      margin: 0;
      padding: var(--z-space-4);
      color: var(--z-text-soft);
      text-align: center;
      background: var(--z-field);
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
  protected readonly fails = linkedSignal({ source: this.source, computation: () => false });
  protected readonly playAlone = playAlone;
  private readonly video = viewChild.required<ElementRef<HTMLVideoElement>>('video');

  constructor() {
    onLeavingScreen(() => this.video().nativeElement.pause());
  }
}
