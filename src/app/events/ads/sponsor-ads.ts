import { computed, inject, signal } from '@angular/core';
import { Timers } from '@app/common/page/timers';
import { CallFailure } from '@app/core/api/calls';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { RecordOf } from '@app/core/api/layout';
import type { AdRow } from '@app/core/api/rows';
import { inBackground, inPassing } from '@app/core/api/turns';
import { ParamProvider } from '@app/core/param/param';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { webPage } from '@app/core/ui/web-page';
import { openInApp } from '@app/device/browser';
import { AppEnvironment } from '@env';

type Ad = RecordOf<typeof AdRow> & { imagefm?: string[]; videofm?: string };

/** The kinds of ads (`adtype`) for people who read Korean, and for everybody else. */
const korean = [1, 2];
const others = [3, 4];
const videos = [2, 4];

/** How many seconds an ad is shown. */
const length = 16;
const [viewed, tapped] = [1, 2];

/**
 * A sponsor's ad that people see before something of theirs is sent. `<app-ad-overlay>` shows it over the page:
 *
 *     protected readonly ads = new SponsorAds();
 *     …
 *     this.ads.sendAdList();                    // some time before, so that there is one
 *     …
 *     const seen = await this.ads.show();       // true 16 seconds later, false at once where there is none
 *     const reply = await this.request();
 *     if (seen) this.ads.sendAdCheck();
 *
 * For whoever closes the page meanwhile, nothing follows, unless the page calls the ad off.
 */
export class SponsorAds {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelper = inject(DatahelperProvider);
  private readonly param = inject(ParamProvider);
  private readonly timers = new Timers();

  private readonly ad_list = signal<readonly Ad[]>([]);
  private readonly ad_list_kr = computed(() => this.ad_list().filter(({ adtype }) => korean.includes(adtype)));
  private readonly ad_list_en = computed(() => this.ad_list().filter(({ adtype }) => others.includes(adtype)));
  private asking = false;

  /** The ad that is shown, or was shown last. */
  readonly ad_data = signal<Ad | undefined>(undefined);
  readonly ad_ui = signal(false);
  /** The seconds that are left, as they are shown. */
  readonly ad_cnt = signal(0);
  private ad_click = false;
  private leave = () => undefined as void;

  /** Asks for the ads, unless they are there or on their way. Nobody waits for them, but they go before hidden pages' lists. */
  async sendAdList() {
    if (this.ad_list().length || this.asking) return;
    this.asking = true;
    const ads = await inPassing(() => this.httpSendProvider.send_ad_list(this.datahelper.getMyAcctId()));
    this.asking = false;
    if (ads) this.ad_list.set(ads.lists.map(withMedia));
  }

  /** Completes once an ad has been shown, with false where there is none. */
  async show() {
    const [first, second] = [this.ad_list_kr(), this.ad_list_en()];
    const ads = this.param.inLanguage(first, second);
    const choice = ads.length ? ads : [...first, ...second];
    if (!choice.length) return false;
    this.ad_data.set(choice[Math.floor(Math.random() * choice.length)]);
    this.ad_click = false;
    this.ad_cnt.set(length - 1);
    this.ad_ui.set(true);
    try {
      await this.countDown();
    } finally {
      this.ad_ui.set(false);
    }
    return true;
  }

  /** Calls the ad off when people leave: `show` fails. */
  stop() {
    this.leave();
  }

  /** Whether people look at the sponsor's page. */
  isTapped() {
    return this.ad_click;
  }

  /** Tells the sponsor that their ad was viewed, or tapped. */
  sendAdCheck() {
    const { idx = 0 } = this.ad_data() ?? {};
    const type = this.ad_click ? tapped : viewed;
    if (idx) void inBackground(() => this.httpSendProvider.send_ad_view_click(this.datahelper.getMyAcctId(), idx, type));
  }

  /** The count goes on while people look at the sponsor's page. */
  doAdClick() {
    const page = webPage(this.ad_data()?.url ?? '');
    if (!page) return;
    this.ad_click = true;
    void openInApp(page);
  }

  private countDown() {
    return new Promise<void>((shown, left) => {
      const stop = this.timers.countDown(length, (seconds) => {
        this.ad_cnt.set(Math.min(seconds, length - 1));
        if (!seconds) shown();
      });
      this.leave = () => {
        stop();
        left(new CallFailure('left'));
      };
    });
  }
}

/** Of several pictures, only the first is ever shown. */
const withMedia = (ad: Ad): Ad => {
  if (!ad.image) return ad;
  if (videos.includes(ad.adtype)) return { ...ad, videofm: AppEnvironment.url_magazine_m + ad.image };
  return { ...ad, imagefm: ad.image.split(',').map((file) => AppEnvironment.url_magazine_l + file) };
};
