import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal, output } from '@angular/core';
import { ParamProvider } from '@app/core/param/param';
import type { Banner } from '@app/core/param/records/popups';
import { AppAssets } from '@app/core/static/app-assets';
import { Slider } from '../slider/slider';
import { nearScreen } from '../ui/near-screen';
import { Picture } from '../ui/picture';

/** As high as the bar above the page. */
const bar = 56;

/**
 * A tab's banners, over the whole width; with the class `cards` they are smaller, and the next ones show beside. Behind them,
 * where the screen is wider, the shown one's picture in the dark.
 */
@Component({
  selector: 'app-banner-stage',
  imports: [Picture, Slider],
  templateUrl: './banner-stage.html',
  styleUrl: './banner-stage.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BannerStage<B extends Banner> {
  private readonly param = inject(ParamProvider);
  readonly banners = input.required<readonly B[] | undefined>();
  readonly open = output<B>();
  /** Some of it shows below the bar. */
  readonly shows = nearScreen(-bar);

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
