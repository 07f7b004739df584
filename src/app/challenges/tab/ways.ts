import { inject, Injectable } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { Openers } from '@app/common/openers/openers';
import { survival } from '@app/common/records/challenges';
import type { Challenge } from '@app/core/challenge';
import { ParamProvider } from '@app/core/param/param';
import { FcmProvider } from '@app/core/push/fcm';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import { NavController } from '@ionic/angular/nav-controller';

/** What the challenges and the magazine's button open. A tap counts once the tab bar has settled. */
@Injectable({ providedIn: 'root' })
export class ChallengeWays {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly navigation = inject(NavController);
  private readonly openers = inject(Openers);
  private readonly param = inject(ParamProvider);
  private readonly analytics = inject(Analytics);
  private readonly fcm = inject(FcmProvider);

  goClgPostCheck({ idx, clgtype }: Challenge) {
    if (!this.param.tab_ui_didenter) return;
    void this.openers.open('challenge', idx, { from: 'tab/chall' });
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
    if (!this.param.tab_ui_didenter) return;
    this.utilHelper.btnFeedback();
    void this.navigation.navigateForward('/util/magazine');
  }
}
