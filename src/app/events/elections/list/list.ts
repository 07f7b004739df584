import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { Gate } from '@app/common/gates/gate';
import { ListNote } from '@app/common/lists/list-note';
import { OffsetFeed } from '@app/common/lists/offset-feed';
import { Page } from '@app/common/page/page';
import { isRunning } from '@app/common/records/challenges';
import { SessionStart } from '@app/common/session/session-start';
import { Sharing } from '@app/common/share/sharing';
import { oneAtATime } from '@app/core/api/calls';
import { refused } from '@app/core/api/command';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { Election } from '@app/core/election';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { origins } from '@app/core/param/origins';
import { launchPopup } from '@app/core/param/param';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { alerts } from '@app/core/ui/popup-kinds';
import { AppEnvironment } from '@env';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { shareOutline } from 'ionicons/icons';
import { EventLanguage } from '../event-language';
import { EventTop } from '../event-top';

/** The elections, and the ways to the missions and the magazine. */
@Component({
  selector: 'app-votelist',
  imports: [EventTop, IonContent, IonIcon, ListNote, TranslatePipe],
  templateUrl: './list.html',
  styleUrl: './list.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class VoteListPage extends Page {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly analytics = inject(Analytics);
  private readonly session = inject(SessionStart);
  private readonly sharing = inject(Sharing);
  private readonly gate = inject(Gate);
  protected readonly language = inject(EventLanguage);
  protected readonly mission_data = this.datahelperProvider.getMissionData;

  protected readonly elections = new OffsetFeed<Election>({
    load: () => this.sendVoteList(),
    key: ({ idx }) => idx,
    pageSize: Infinity,
  });
  /** The election that is on its way. */
  protected readonly opening = signal(0);
  private readonly busy = signal(false);

  constructor() {
    super();
    addIcons({ shareOutline });
    void this.elections.more();
  }

  protected takesVotes(election: Election) {
    return election.voteflg === 1 && isRunning(election, this.datahelperProvider);
  }

  protected goVoteInfo(election: Election) {
    if (!this.ui_didenter) return;
    this.utilHelper.btnFeedback();
    if (election.idx) void oneAtATime(this.busy, () => this.enter(election));
  }

  protected shareVote() {
    const { getMyAcctId, getMyName } = this.datahelperProvider;
    this.analytics.count('click_election_share', { name: getMyName() });
    const picture = this.param.inLanguage('QVJyTS1688625706069.jpg', 'NLAcZ11688625706069.jpg');
    return this.sharing.share({
      link: `election,${getMyAcctId()}`,
      picture: AppEnvironment.url_allnotice_l + picture,
      korean: '젤보리아 × 별빛 무대 프로젝트! 무대에 설 스타에게 투표해 주세요. ',
      english: 'Zelvoria × Starlight Stage: vote for the stars you want to see on stage! ',
    });
  }

  protected goMissionPage() {
    this.go('mission-list', 'mission');
  }

  protected goMagazinePage() {
    this.go('util/magazine', 'magazine');
  }

  /** A new home takes the place of all pages, without its invitation to vote. */
  protected pageClose() {
    this.param.home_main_ui = launchPopup.waits;
    this.utilHelper.btnFeedback();
    void this.navigation.navigateRoot('/tab/home', { replaceUrl: true });
  }

  private async sendVoteList() {
    const { lists } = await this.httpSendProvider.send_election_list(this.datahelperProvider.getMyAcctId());
    return lists.sort((one, other) => one.voteflg - other.voteflg);
  }

  /** One that has begun since the list came is listed as open by now. */
  private async enter(election: Election) {
    const isStale = election.voteflg !== 1 && isRunning(election, this.datahelperProvider);
    if (isStale) await this.elections.restart();
    const now = this.elections.rows().find(({ idx }) => idx === election.idx);
    if (!now || !this.takesVotes(now)) this.utilHelper.presentToast('election_block2', 'middle');
    else if (this.gate.user(origins.home)) await this.open(now);
  }

  /** Whoever came here past home signs in now. */
  private async open({ idx, voteflg }: Election) {
    this.opening.set(idx);
    try {
      if (!this.httpSendProvider.getLoginCheckVote()) await this.session.enter();
      const reply = await this.httpSendProvider.send_election_info(this.datahelperProvider.getMyAcctId(), idx);
      if (refused(reply)) this.utilHelper.alertShow(alerts.failed, reply.result);
      else if (!reply.candidate_list && !reply.joinnum) this.utilHelper.presentToast('NETWORK_DATA_ERR', 'middle');
      else if (this.isHere()) await this.param.openPage('util/vote', { data: { ...reply, idx, voteflg } });
    } finally {
      this.opening.set(0);
    }
  }

  private go(route: string, where: 'mission' | 'magazine') {
    if (!this.ui_didenter) return;
    this.utilHelper.btnFeedback();
    void this.navigation.navigateForward(`/${route}`);
    this.analytics.count(`click_election_${where}`, { nicknm: this.datahelperProvider.getMyName() });
  }
}
