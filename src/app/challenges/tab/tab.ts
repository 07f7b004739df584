import { type AfterViewInit, ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Analytics } from '@app/common/analytics/analytics';
import { BannerStage } from '@app/common/banners/banner-stage';
import { BannerTargets } from '@app/common/banners/banner-targets';
import { ListSection } from '@app/common/lists/list-section';
import { LoadChain } from '@app/common/lists/load-chain';
import { NearRows } from '@app/common/lists/near-rows';
import { Page } from '@app/common/page/page';
import { preparedBanner } from '@app/common/records/banners';
import { preparedChallenge } from '@app/common/records/challenges';
import { Entries } from '@app/common/records/entries';
import { SessionStart } from '@app/common/session/session-start';
import { EmptyNote } from '@app/common/ui/empty-note';
import { Pull } from '@app/common/ui/pull';
import { RetryRow } from '@app/common/ui/retry-row';
import { HttpSendProvider } from '@app/core/api/http-send';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import type { Banner } from '@app/core/param/records/popups';
import { FcmProvider } from '@app/core/push/fcm';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { merge } from 'rxjs';
import { ChallengeCard } from './challenge-card';
import { ChallengeWays } from './ways';

/** What people come for: the challenges that run, those that are over, and what the team recommends. */
@Component({
  selector: 'app-chall',
  imports: [
    BannerStage, ChallengeCard, EmptyNote, IonContent, IonHeader, IonRefresher, IonRefresherContent, ListSection, NearRows, Pull,
    RetryRow, TranslatePipe,
  ],
  templateUrl: './tab.html',
  styleUrls: ['../../common/ui/tab-head.scss', './tab.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ChallPage extends Page implements AfterViewInit {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly session = inject(SessionStart);
  private readonly analytics = inject(Analytics);
  private readonly fcm = inject(FcmProvider);
  protected readonly go = inject(ChallengeWays);
  protected readonly banners = inject(BannerTargets);
  protected readonly ass = AppAssets;

  protected readonly chain = new LoadChain({
    scope: () => this.session.chooseScope(),
    banners: () => this.sendClgBannerList(),
    challenges: () => this.sendChallengeList(),
  });
  protected readonly loaded = signal(false);
  /** Nothing until they have come. */
  protected readonly clg_banner = signal<readonly Banner[] | undefined>(undefined);
  // All pages share the challenges: what one of them learns about a challenge, its card says here.
  protected readonly challenge_list = computed(() => this.datahelperProvider.getChallList().filter(({ ddaymin }) => ddaymin >= 0));
  protected readonly challenge_list_end = computed(() => this.datahelperProvider.getChallList().filter(({ ddaymin }) => ddaymin < 0));

  constructor() {
    super();
    // Challenges count who takes part.
    const { added, deleted } = inject(Entries);
    merge(added, deleted).pipe(takeUntilDestroyed()).subscribe(() => this.datahelperProvider.setChallRefreshFlg(true));
  }

  ngAfterViewInit() {
    const { acct_type, getMyAcctId, getCountryCode } = this.datahelperProvider;
    void this.chain.start();
    this.param.tab_chall_callback = () => this.challTabRefresh();
    this.param.tab_chall_callback2 = () => this.scrollToTop();

    const [kind, country] = [acct_type(), getCountryCode() || 'null'];
    this.analytics.enter('challenge');
    this.fcm.abrLog('challenge_tab_enter', kind, country, getMyAcctId());
  }

  protected readonly doRefresh = () => this.chain.start();

  /** Another page has changed what is shown here. */
  private challTabRefresh() {
    if (!this.loaded() || !this.datahelperProvider.getChallRefreshFlg()) return;
    this.datahelperProvider.setChallRefreshFlg(false);
    void this.chain.start();
  }

  private async sendClgBannerList() {
    const { getMyAcctId, getContentCountry } = this.datahelperProvider;
    const { lists } = await this.httpSendProvider.send_clg_banner_list(getMyAcctId(), getContentCountry());
    this.clg_banner.set(lists.map(preparedBanner));
  }

  private async sendChallengeList() {
    const { getMyAcctId, getContentCountry, setChallList } = this.datahelperProvider;
    const { lists: rows } = await this.httpSendProvider.send_challenge_list(getMyAcctId(), getContentCountry());
    setChallList(rows.map((row) => preparedChallenge(row, this.datahelperProvider)));
    this.loaded.set(true);
  }
}
