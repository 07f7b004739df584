import { ChangeDetectionStrategy, Component, computed, effect, inject, signal } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { Openers } from '@app/common/openers/openers';
import { Page } from '@app/common/page/page';
import { stages } from '@app/common/records/challenges';
import { Sharing } from '@app/common/share/sharing';
import { Avatar } from '@app/common/ui/avatar';
import { LinkedText } from '@app/common/ui/linked-text';
import { Picture } from '@app/common/ui/picture';
import { RetryRow } from '@app/common/ui/retry-row';
import { Video } from '@app/common/ui/video';
import { oneAtATime } from '@app/core/api/calls';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { modes } from '@app/core/param/records/challenges';
import { FcmProvider } from '@app/core/push/fcm';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronBack } from 'ionicons/icons';
import { ChallengeFacts, mediumOf } from '../about/facts';
import { Entering } from '../entries/entering';
import { SurvivalEntry } from '../entries/survival-entry';
import { SurvivalRankings } from '../entries/survival-ranking';
import { SurvivalCourse } from './course';
import { Cover } from './cover';
import { Missions } from './missions';
import { StagePanel } from './stage-panel';
import type { Step } from './steps';

const here = 'chall/inf';
/** So many faces stand for all challengers. */
const faces = 6;

/** The home of a survival challenge: what it is about, where it stands, and the way to everything that one can do there. */
@Component({
  selector: 'app-chall-inf',
  imports: [
    Avatar, ChallengeFacts, Cover, IonButton, IonContent, IonIcon, LinkedText, Missions, Picture, RetryRow, StagePanel, TranslatePipe, Video,
  ],
  providers: [SurvivalCourse],
  templateUrl: './survival.html',
  styleUrl: './survival.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class SurvivalPage extends Page<'chall/inf'> {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly entering = inject(Entering);
  private readonly entry = inject(SurvivalEntry);
  private readonly rankings = inject(SurvivalRankings);
  private readonly openers = inject(Openers);
  private readonly sharing = inject(Sharing);
  private readonly analytics = inject(Analytics);
  private readonly fcm = inject(FcmProvider);
  /** What was tapped last is on its way. */
  protected readonly opening = signal(false);
  protected readonly course = inject(SurvivalCourse);
  protected readonly ass = AppAssets;
  protected readonly mediumOf = mediumOf;

  protected readonly faces = computed(() => this.course.challengers()?.slice(0, faces) ?? []);
  protected readonly crowded = computed(() => (this.course.challengers()?.length ?? 0) >= faces);
  protected readonly film = computed(() => this.param.inLanguage(this.course.challenge().video, this.course.challenge().video_en));
  /** The ranking that there is while the challenge goes on: of this round's vote, or of the round before. */
  protected readonly ranking = computed((): TextKey | undefined => {
    const { tstate } = this.course.challenge();
    if (!this.course.runs()) return undefined;
    if (tstate === stages.voting) return 'Tour_Rank_Now_Button';
    return tstate === stages.uploading && this.course.round() > 1 ? 'Tour_Rank_Prev_Button' : undefined;
  });

  constructor() {
    super();
    addIcons({ chevronBack });
    this.course.begin(this.record.data);
    effect(() => {
      if (!this.course.gone()) return;
      this.utilHelper.presentToast('Deleted_Content6', 'middle');
      void this.close();
    });
  }

  /** One of the challenge's pictures: 0 on top, 1 the rewards, 2 the schedule. */
  protected picture(place: 0 | 1 | 2) {
    const { imageX, imageX_en } = this.course.challenge();
    return this.param.inLanguage(imageX?.[place], imageX_en?.[place]);
  }

  private readonly say = (text: TextKey) => () => this.utilHelper.presentToast(text, 'middle');

  /** What a tap on each step does. */
  protected readonly steps: Partial<Record<Step, () => unknown>> = {
    join: () => this.doTourApply(),
    upload: () => this.doTourApply(),
    own: () => this.doTourMy(),
    vote: () => this.doTourPick(),
    ranking: () => this.doTourRank(),
    full: this.say('Tour_done_Post3'),
    out: this.say('Tour_done_Post2'),
    review: this.say('Tour_Review_Process_Txt'),
    invited: this.say('Tour_User_Limit_Txt'),
  };

  private doTourApply() {
    if (!this.ui_didenter) return;
    const { acct_type, getMyAcctId } = this.datahelperProvider;
    const challenge = this.course.challenge();
    void this.entering.createClgpost(challenge, { prev: here });
    this.fcm.abrLog('challenge_post_add', acct_type(), `challenge_id_${challenge.idx}`, getMyAcctId());
  }

  private doTourMy() {
    const mine = this.course.challengers()?.find(({ acctid }) => this.datahelperProvider.isMe(Number(acctid)));
    if (!this.ui_didenter || !mine?.postid) return;
    const [challenge_data, round] = [this.course.challenge(), this.course.round()];
    void oneAtATime(this.opening, () => this.entry.open(mine.postid!, { from: here, flg: modes.own, round, challenge_data }));
  }

  /** The vote shows all entries of the round. */
  private doTourPick() {
    if (!this.ui_didenter) return;
    if (this.course.entered() === 0) return this.utilHelper.presentToast('Tour_Post_Null', 'middle');
    const data = this.course.challenge();
    this.utilHelper.btnFeedback();
    void this.param.openPage('chall', { data, challenge_data: data, index: 0, flg: modes.vote, prev: here });
    this.analytics.count('click_challenge_post', { idx: data.idx });
  }

  protected doTourRank() {
    void oneAtATime(this.opening, () => this.rankings.open({ challenge_data: this.course.challenge(), prev: here }));
  }

  protected goTourUserList() {
    const data = this.course.challengers();
    if (!data) return;
    if (!data.length) return this.utilHelper.presentToast('Tour_User_Not_Yet', 'middle');
    this.utilHelper.btnFeedback();
    void this.param.openPage('chall/usrlist', { data, challdata: this.course.challenge(), prev: here });
  }

  protected shareClick() {
    const { idx, title, image } = this.course.challenge();
    this.analytics.count('click_challenge_share', { idx });
    void this.sharing.challenge({ idx, title, image });
  }

  protected doSPguide() {
    this.openers.openStarPieceGuide();
  }
}
