import { inject, Injectable } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import type { Goal } from '@app/common/analytics/events';
import { Openers } from '@app/common/openers/openers';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import { openWebPage } from '@app/core/ui/web-page';
import { NavController } from '@ionic/angular/nav-controller';

/** Where a banner leads. The page behind it stays when the target opens elsewhere. */
type Target = { event: Goal | 'cashshop'; open: (url: string) => unknown; stays?: true };
export type BannerPlace = 'home' | 'chall';

/** What the banners of home, and those of the challenge tab and the store, open by their type. */
@Injectable({ providedIn: 'root' })
export class BannerTargets {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly navigation = inject(NavController);
  private readonly utilHelper = inject(UtilHelper);
  private readonly openers = inject(Openers);
  private readonly analytics = inject(Analytics);

  private readonly everywhere: Record<number, Target> = {
    22: { event: 'shop', open: () => this.go('tab/spshop') },
    24: { event: 'missi', open: () => this.datahelperProvider.getMissionData().active === 1 && this.goPage('mission-list') },
  };
  private readonly targets: Record<BannerPlace, Record<number, Target>> = {
    home: {
      ...this.everywhere,
      2: { event: 'link', open: openWebPage, stays: true },
      3: { event: 'chall', open: () => this.go('tab/chall') },
      4: { event: 'commu', open: () => this.go('tab/commu') },
      5: { event: 'profi', open: () => this.go('tab/profile') },
      6: { event: 'post', open: (idx) => this.openers.open('entries', Number(idx), { from: 'tab/home' }) },
      7: { event: 'audit', open: (idx) => this.openers.open('audition', Number(idx), { from: 'tab/home' }) },
      8: { event: 'notic', open: () => this.goPage('util/notice') },
    },
    chall: {
      ...this.everywhere,
      2: { event: 'post', open: (idx) => this.openers.open('entries', Number(idx), { from: 'tab/home' }) },
      3: { event: 'post', open: (kind) => this.openers.open('recommended', Number(kind), { from: 'tab/chall' }) },
      29: { event: 'cashshop', open: (idx) => this.goCashShopHome(Number(idx)) },
    },
  };

  /** Nothing for a banner that is only looked at. */
  find(place: BannerPlace, { type, url }: { type?: number | string; url?: string }): Target | undefined {
    return url && url.toLowerCase() !== 'x' ? this.targets[place][Number(type)] : undefined;
  }

  open(place: BannerPlace, { event, open }: Target, url: string) {
    void open(url);
    this.analytics.count(`click_${place}_banner_${event}`, { url });
  }

  private async goCashShopHome(idx: number) {
    if (await this.openers.open('storeItem', idx, { from: 'tab/cashshop' })) this.analytics.count('click_cash_shop_info', { idx });
  }

  private goPage(route: string) {
    this.utilHelper.btnFeedback(2);
    return this.go(route);
  }

  private go(route: string) {
    return this.navigation.navigateForward(`/${route}`);
  }
}
