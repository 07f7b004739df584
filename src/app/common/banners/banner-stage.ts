import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal, output, viewChild } from '@angular/core';
import { ParamProvider } from '@app/core/param/param';
import type { Banner } from '@app/core/param/records/popups';
import { AppAssets } from '@app/core/static/app-assets';
import { Slider } from '../slider/slider';
import { nearScreen } from '../ui/near-screen';
import { Picture } from '../ui/picture';

/** What a banner shows above its words. */
@Component({ selector: 'app-above-words', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
class AboveWords {
  readonly shows = nearScreen();
}

/**
 * A tab's banners, over the whole width; with the class `cards` they are smaller, and the next ones show beside. Behind them,
 * where the screen is wider, the shown one's picture in the dark.
 */
@Component({
  selector: 'app-banner-stage',
  imports: [AboveWords, Picture, Slider],
  templateUrl: './banner-stage.html',
  styleUrl: './banner-stage.scss',
  host: { '[class.empty]': '!banners()?.length' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BannerStage<B extends Banner> {
  private readonly param = inject(ParamProvider);
  readonly banners = input.required<readonly B[] | undefined>();
  readonly open = output<B>();
  private readonly aboveWords = viewChild.required(AboveWords);
  /** No words have come to the bar above the page yet. */
  readonly clear = () => this.aboveWords().shows();

  protected readonly turnsAfter = AppAssets.slideOption2.autoplay.delay;
  protected readonly index = linkedSignal({ source: this.banners, computation: () => 0 });
  protected readonly background = computed(() => {
    const banner = this.banners()?.[this.index()];
    return banner && this.param.inLanguage(banner.image, banner.image_en)?.[0];
  });

  /** Its words are part of the picture: over the whole width they need the large one. */
  protected picture({ imageX, imageX_en }: Banner) {
    return this.param.inLanguage(imageX, imageX_en)?.[0];
  }
}
