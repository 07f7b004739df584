import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject } from '@angular/core';
import { Page } from '@app/common/page/page';
import { addresses } from '@app/common/records/pictures';
import { EmptyNote } from '@app/common/ui/empty-note';
import { PageBar } from '@app/common/ui/page-bar';
import { Picture } from '@app/common/ui/picture';
import { RetryRow } from '@app/common/ui/retry-row';
import { When } from '@app/common/ui/when';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { onPause } from '@app/device/lifecycle';
import { AppEnvironment } from '@env';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { AdOverlay } from '../ads/ad-overlay';
import { ArtistSheet } from './artist-sheet';
import { Campaign } from './campaign';
import { controlOf, currentOf, exists, isReached, isRequested, type Level } from './levels';
import { MissionRewards, rewardTypes } from './mission-rewards';

const names = ['Mission_Lv1', 'Mission_Lv2', 'Mission_Lv3'] as const;

/** The mission campaign: its missions, how far this person is, and the rewards of its three levels. */
@Component({
  selector: 'app-mission-list',
  imports: [AdOverlay, ArtistSheet, EmptyNote, IonContent, IonFooter, IonHeader, PageBar, Picture, RetryRow, TranslatePipe, When],
  templateUrl: './missions.html',
  styleUrl: './missions.scss',
  host: { class: 'on-stage' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class MissionsPage extends Page {
  private readonly datahelperProvider = inject(DatahelperProvider);
  protected readonly ass = AppAssets;
  protected readonly names = names;
  protected readonly exists = exists;

  protected readonly campaign = new Campaign();
  protected readonly rewards = new MissionRewards(this.campaign);
  protected readonly isUser = this.campaign.isUser();
  protected readonly whoElse = this.datahelperProvider.isMember() ? 'User_Only_Toast' : 'Need_Login_Txt';

  /** The second picture is the Korean one, where there is one. */
  protected readonly banner = computed(() => {
    const [first, korean = first] = addresses(this.campaign.mission().image || '', AppEnvironment.url_allnotice_l);
    return this.edition(korean, first);
  });
  /** The level whose requests are counted. */
  protected readonly current = computed(() => {
    const place = currentOf(this.campaign.levels());
    return place === undefined ? undefined : { ...this.campaign.levels()[place], name: names[place] };
  });
  /** The first level always has a control. */
  protected readonly controls = computed(() =>
    this.campaign.levels().flatMap((level, place) => {
      const control = { ...controlOf(level, place, this.campaign.mission_point()), name: names[place], type: rewardTypes[place] };
      return place && !exists(level) ? [] : [control];
    }),
  );

  constructor() {
    super();
    void this.campaign.chain.start();
    inject(DestroyRef).onDestroy(onPause(() => this.rewards.leaveApp()));
  }

  override ionViewWillLeave() {
    super.ionViewWillLeave();
    this.rewards.leave();
  }

  /** The Korean text or picture for Koreans, the English one for everybody else. */
  protected edition<T>(korean: T, english: T) {
    return this.param.locale_ui() === 'ko' ? korean : english;
  }

  protected icon(level: Level) {
    if (!this.isUser) return this.ass.mission_1;
    if (isRequested(level)) return this.ass.mission_3;
    return isReached(level, this.campaign.mission_point()) ? this.ass.mission_2 : this.ass.mission_1;
  }
}
