import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { BannerTargets, type ShownPlace } from '@app/common/banners/banner-targets';
import { GuideCard } from '@app/common/ui/guide-card';
import { TranslateButton } from '@app/common/ui/translate-button';
import { When } from '@app/common/ui/when';
import { VideoSlot } from '@app/common/media/video-slot';
import { Translator } from '@app/common/translate';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { WrittenIn } from '@app/core/language/written-in';
import { ParamProvider } from '@app/core/param/param';
import { type Banner, landings } from '@app/core/param/records/popups';
import { AppAssets } from '@app/core/static/app-assets';
import type { Curation } from '@app/core/audition';
import { injectPopup } from '@app/core/ui/popups';
import { tick } from '@app/core/ui/touch-feedback';
import { UtilHelperLite } from '@app/core/ui/util-helper-lite';
import { openWebPage, webPage } from '@app/core/ui/web-page';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { OverBar } from '../over-bar';

const places: Record<number, ShownPlace | undefined> = { [landings.homeBanner]: 'home', [landings.challengeBanner]: 'chall' };
/** The type of banners that show videos; `url` holds up to three. */
const videos = 20;

/** What stands behind a banner or a curation card, and the way to its target. It also shows what star pieces are for. */
@Component({
  selector: 'app-landing-modal',
  imports: [GuideCard, IonButton, IonContent, IonFooter, OverBar, TranslateButton, TranslatePipe, VideoSlot, When, WrittenIn],
  templateUrl: './landing.html',
  styleUrl: './landing.scss',
  host: { class: 'on-stage' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LandingModalComponent {
  private readonly utilHelper = inject(UtilHelperLite);
  private readonly translator = inject(Translator);
  private readonly targets = inject(BannerTargets);
  private readonly popup = injectPopup('landing');
  protected readonly param = inject(ParamProvider);
  protected readonly ass = AppAssets;

  private readonly detail = this.param.landing_modal;
  /** Shows what star pieces are for. */
  protected readonly explains = this.detail.flag === landings.starPieces;
  private readonly place = places[this.detail.flag];
  /** A curation has its picture and its address where banners have theirs. */
  private readonly data_banner: Banner = this.detail.data ?? {};
  protected readonly data_curation = signal<(Curation & { trans?: boolean }) | undefined>(
    this.detail.flag === landings.curation ? this.detail.data : undefined,
  );
  protected readonly yt = Number(this.data_banner.type) === videos ? (this.data_banner.url ?? '').split(',').filter(Boolean).slice(0, 3) : [];
  private readonly target = this.place && this.targets.behind(this.place, this.data_banner);
  protected readonly leads = !!this.target || !!webPage(this.data_curation()?.url ?? '');

  /** Of several pictures, the first is the card's and the second the page's. */
  protected readonly picture = computed(() => {
    const { imageX, imageX_en } = this.data_banner;
    const shown = this.param.inLanguage(imageX, imageX_en);
    return shown?.[1] ?? shown?.[0];
  });

  protected async goPage() {
    this.utilHelper.btnFeedback(tick);
    const { url = '' } = this.data_banner;
    if (!this.place || !this.target) return openWebPage(url);
    if (this.target !== 'webPage') {
      this.popup.close();
      await this.popup.answered;
    }
    this.targets.open(this.place, this.target, url);
  }

  protected async doTranslate() {
    const change = await this.translator.toggle(this.data_curation()!, 'title', 'content');
    this.data_curation.update((curation) => change(curation!));
  }

  protected pageClose() {
    this.utilHelper.btnFeedback();
    this.popup.close();
  }
}
