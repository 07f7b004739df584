import {
  ChangeDetectionStrategy, Component, computed, DestroyRef, effect, type ElementRef, inject, input, viewChild,
} from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { type Language, ParamProvider } from '@app/core/param/param';
import { AppAssets } from '@app/core/static/app-assets';
import { onPause } from '@app/device/lifecycle';
import type { SponsorAds } from './sponsor-ads';

/** A sponsor's ad over the whole page, with the seconds that are left. Nobody can close it. */
@Component({
  selector: 'app-ad-overlay',
  imports: [TranslatePipe],
  template: `
    @if (ads().ad_ui()) {
      @let ad = ads().ad_data();
      <div class="on-stage" role="dialog" aria-modal="true" [attr.aria-label]="ad?.url">
        <button type="button" [attr.aria-label]="ad?.url" (click)="ads().doAdClick()">
          @if (ad?.videofm; as film) {
            <video #video loop playsinline [poster]="ass.loading" [src]="film + '#t=0.1'"></video>
          } @else if (ad?.imagefm; as pictures) {
            <img #picture alt="" [src]="pictures[0]" (load)="picture.classList.add('there')" />
          }
        </button>
        <p data-looked-at role="timer">
          @if (countFirst()) {
            <b>{{ ads().ad_cnt() }}</b>{{ before() | translate }}
          } @else {
            {{ before() | translate }}<b>{{ ads().ad_cnt() }}</b>{{ after() | translate }}
          }
        </p>
      </div>
    }
  `,
  styleUrl: './ad-overlay.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AdOverlay {
  private readonly param = inject(ParamProvider);
  private readonly video = viewChild<ElementRef<HTMLVideoElement>>('video');
  protected readonly ass = AppAssets;

  readonly ads = input.required<SponsorAds>();
  /** The text around the seconds: "…after an advertisement in", "seconds." */
  readonly before = input.required<TextKey>();
  readonly after = input.required<TextKey>();
  /** The languages that say the seconds first; `before` then stands behind them, alone. */
  readonly first = input<readonly Language[]>(['ko']);
  protected readonly countFirst = computed(() => this.first().includes(this.param.locale_ui()));

  constructor() {
    effect(() => void play(this.video()?.nativeElement));
    inject(DestroyRef).onDestroy(onPause(() => this.video()?.nativeElement.pause()));
  }
}

/** Some phones play nothing aloud that nobody has just tapped. */
const play = (video?: HTMLVideoElement) =>
  video?.play().catch(() => {
    video.muted = true;
    return video.play().catch(() => undefined);
  });
