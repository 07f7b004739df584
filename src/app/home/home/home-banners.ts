import { inject, Injectable, signal } from '@angular/core';
import { preparedBanner } from '@app/common/records/banners';
import { loadAhead } from '@app/core/api/ahead';
import { claim } from '@app/core/api/calls';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { RecordOf } from '@app/core/api/layout';
import type { BannerRow } from '@app/core/api/rows';
import { launchPopup, ParamProvider } from '@app/core/param/param';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { uiData } from '@app/core/session/page-memory';

export type Banner = ReturnType<typeof preparedBanner<RecordOf<typeof BannerRow>>>;

/** What everybody sees first. Home comes and goes, and finds the banners of the last one. */
@Injectable({ providedIn: 'root' })
export class HomeBanners {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly param = inject(ParamProvider);

  readonly all = signal<readonly Banner[] | undefined>(undefined);
  /** The country whose banners were asked for before it was known who is here. */
  private welcomed?: Promise<string | undefined>;

  /**
   * Whoever comes back is where they were last time. Its banners are asked for while home is still being made, unless it begins
   * with an invitation.
   */
  welcome() {
    const { getCountryCode, getContentCountry } = this.datahelperProvider;
    if (this.welcomed || this.all() || !getCountryCode() || this.invites()) return;
    const country = getContentCountry();
    this.welcomed = this.ask(country).then(() => country, (failure) => claim(failure, 'nobody'));
  }

  async load() {
    const country = this.datahelperProvider.getContentCountry();
    const welcomed = await this.welcomed;
    this.welcomed = undefined;
    if (country !== welcomed) await this.ask(country);
  }

  /** The launch popup comes once a run, and not on a day on which the person has sent it away. */
  invites() {
    const { getUiData, isCompany, main_popup_day } = this.datahelperProvider;
    const isOn = this.param.home_main_ui === launchPopup.mayCome && getUiData(uiData.launchPopup) === 1;
    return isOn && !isCompany() && this.today() > main_popup_day;
  }

  today = () => this.datahelperProvider.getDateStringWithoutTZDatepicker(Date.now());

  private async ask(country: string) {
    const { lists } = await this.httpSendProvider.send_banner_list(country);
    const banners = lists.map(preparedBanner);
    // The first picture is on its way while its place is still being made.
    const [first] = banners;
    if (first) loadAhead(this.param.inLanguage(first.imageX, first.imageX_en)?.[0] ?? '');
    this.all.set(banners);
  }
}
