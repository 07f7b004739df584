import { inject, Injectable } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import type { EventName } from '@app/common/analytics/events';
import { Openers } from '@app/common/openers/openers';
import { survival } from '@app/common/records/challenges';
import type { Challenge } from '@app/core/challenge';
import { ParamProvider } from '@app/core/param/param';
import type { Banner } from '@app/core/param/records/popups';
import { FcmProvider } from '@app/core/push/fcm';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import { NavController } from '@ionic/angular/nav-controller';

const here = 'tab/chall';

/** These banners are shown in full instead of opening something. So are all below 10. */
const shownInFull = [20, 22, 24];

type Target = { event: EventName; open: (url: string) => unknown };

/** Everything that the challenge tab leads to. What opens a page counts once the tab bar has settled. */
@Injectable({ providedIn: 'root' })
export class ChallengeWays {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly navigation = inject(NavController);
  private readonly openers = inject(Openers);
  private readonly param = inject(ParamProvider);
  private readonly analytics = inject(Analytics);
  private readonly fcm = inject(FcmProvider);

  /** What a banner opens, by its type. */
  private readonly banners: Record<number, Target> = {
    12: { event: 'click_chall_banner_post', open: (idx) => this.openers.open('challenge', Number(idx), { from: here }) },
    13: { event: 'click_chall_banner_post', open: (kind) => this.openRecommended(Number(kind)) },
    21: { event: 'click_chall_banner_shop', open: () => this.navigation.navigateForward('/tab/spshop', { animated: false }) },
    23: { event: 'click_chall_banner_missi', open: () => this.goMissionList() },
    25: { event: 'click_chall_banner_magazine', open: () => this.goMagazine() },
    27: { event: 'click_chall_banner_magazine', open: (idx) => this.openers.open('article', Number(idx), { from: 'util/magazine' }) },
  };

  goBanner(banner: Banner) {
    const type = Number(banner.type) || 0;
    if (type < 10 || shownInFull.includes(type)) this.openers.openBanner(banner, 3);
    else if (!this.param.tab_ui_didenter) return;
    else if (this.banners[type]) {
      const { event, open } = this.banners[type];
      const url = String(banner.url ?? '');
      void open(url);
      this.analytics.count(event, { url });
    }
    this.analytics.count('click_challenge_banner', { type });
  }

  goClgPostCheck({ idx, clgtype }: Challenge) {
    if (!this.param.tab_ui_didenter) return;
    void this.openers.open('challenge', idx, { from: here });
    const { acct_type, getMyAcctId } = this.datahelperProvider;
    if (Number(clgtype) === survival) {
      this.analytics.count('click_challenge_info', { idx });
      this.fcm.abrLog('challenge_info_view', acct_type(), `challenge_id_${idx}`, getMyAcctId());
    } else {
      this.analytics.count('click_challenge_post', { idx });
      this.fcm.abrLog('challenge_post_view', acct_type(), `challenge_id_${idx}`, idx);
    }
  }

  goMagazine() {
    if (this.param.tab_ui_didenter) void this.goPage('util/magazine');
  }

  private goMissionList() {
    if (this.datahelperProvider.getMissionData().active === 1) void this.goPage('mission-list');
  }

  /** 1 the most loved entries, 2 those of new faces. */
  private openRecommended(kind: number) {
    if (kind === 1 || kind === 2) void this.openers.open('recommended', kind, { from: here });
  }

  private goPage(route: string) {
    this.utilHelper.btnFeedback(2);
    return this.navigation.navigateForward(`/${route}`);
  }
}
