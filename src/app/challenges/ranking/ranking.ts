import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { PersonRow } from '@app/common/cards/person-row';
import { RowGhosts } from '@app/common/cards/row-ghosts';
import { FeedEnd } from '@app/common/lists/feed-end';
import { ListNote } from '@app/common/lists/list-note';
import { NearRows } from '@app/common/lists/near-rows';
import { OffsetFeed } from '@app/common/lists/offset-feed';
import { Page } from '@app/common/page/page';
import { stages } from '@app/common/records/challenges';
import { Entries } from '@app/common/records/entries';
import { liveFeed } from '@app/common/records/live-feed';
import { faces } from '@app/common/records/pictures';
import { EntryTile } from '@app/common/tiles/tiles';
import { EmptyNote } from '@app/common/ui/empty-note';
import { GuideCard } from '@app/common/ui/guide-card';
import { PageBar } from '@app/common/ui/page-bar';
import { Segments } from '@app/common/ui/segments';
import { oneAtATime } from '@app/core/api/calls';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { RecordOf } from '@app/core/api/layout';
import type { TourDropRow, TourTotalRankRow } from '@app/core/api/rows';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { modes } from '@app/core/param/records/challenges';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { Podium } from '../entries/podium';
import { RankMove } from '../entries/rank-move';
import { SurvivalEntry } from '../entries/survival-entry';
import { SurvivalRankings } from '../entries/survival-ranking';
import { inOrder, missed } from './dropouts';

const here = 'chall/rank';
/** Survival rankings come in longer pages than other lists. */
const pageSize = 30;
/** The first ones stand on the podium. */
const podium = 3;
const titles: Record<number, TextKey> = { [stages.ended]: 'Tour_Rank_Final_Button', [stages.voting]: 'Tour_Rank_Now_Button' };

/** Who leads a survival challenge, who has dropped out, and who has the most picks of all rounds. */
@Component({
  selector: 'app-chall-rank',
  imports: [
    EmptyNote, EntryTile, FeedEnd, GuideCard, IonButton, IonContent, IonHeader, ListNote, NearRows, PageBar, PersonRow,
    Podium, RankMove, RowGhosts, Segments, TranslatePipe,
  ],
  templateUrl: './ranking.html',
  styleUrl: './ranking.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class RankingPage extends Page<'chall/rank'> {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly rankings = inject(SurvivalRankings);
  private readonly entry = inject(SurvivalEntry);
  private readonly opening = signal(false);
  protected readonly ass = AppAssets;
  protected readonly podium = podium;
  protected readonly faces = faces;
  protected readonly missed = missed;

  private readonly challenge = this.record.challenge_data;
  private readonly round = this.challenge.tround || 1;
  protected readonly title = titles[this.challenge.tstate ?? 0] ?? 'Tour_Rank_Prev_Button';
  protected readonly rank_guide_ui = signal(false);

  protected readonly survivors = liveFeed(Entries, {
    load: (offset) => this.rankings.page(this.challenge.idx, offset),
    pageSize,
    cap: AppAssets.MAX_TOUR_CNT,
  });
  protected readonly others = computed(() => this.survivors.rows().slice(podium));

  protected readonly dropouts = new OffsetFeed<RecordOf<typeof TourDropRow>>({
    load: async () => {
      const { lists } = await this.httpSendProvider.send_tournament_drop_list(this.myacctid(), this.challenge.idx, this.round);
      return inOrder(lists);
    },
    key: ({ acctid }) => acctid,
    pageSize: Infinity,
  });
  protected readonly totals = new OffsetFeed<RecordOf<typeof TourTotalRankRow>>({
    load: async () => (await this.httpSendProvider.send_tournament_total_rank_list(this.myacctid(), this.challenge.idx)).lists,
    key: ({ acctid }) => acctid,
    pageSize: Infinity,
  });

  /** Nobody can have dropped out of the first round. */
  protected readonly lists = this.round > 1 ? (['Tour_User', 'Tour_Drop', 'Tour_Total_Rank'] as const) : [];
  protected readonly tour_toggle = signal<'Tour_User' | 'Tour_Drop' | 'Tour_Total_Rank'>('Tour_User');

  constructor() {
    super();
    this.survivors.startWith(this.record.data);
  }

  protected tourToggle(list: 'Tour_User' | 'Tour_Drop' | 'Tour_Total_Rank') {
    this.tour_toggle.set(list);
    if (list === 'Tour_Drop') void this.dropouts.more();
    if (list === 'Tour_Total_Rank') void this.totals.more();
  }

  /** The viewer walks on through the list that is there, so one more page comes first. */
  protected goClgTourRank(index: number) {
    const isHere = this.param.stay();
    void oneAtATime(this.opening, async () => {
      await this.survivors.more();
      if (!isHere()) return;
      const entries = this.survivors.rows();
      this.utilHelper.btnFeedback();
      await this.param.openPage('chall2', {
        data: entries[index], challenge_post_list: entries, index, challenge_data: this.challenge, flg: modes.ranking, prev: here,
      });
    });
  }

  /** What somebody has entered; of several entries, joined by ",", the first. */
  protected goTourPost(postids: number | string) {
    const postid = Number(String(postids).split(',')[0]);
    if (!postid) return this.utilHelper.presentToast('Tour_Post_No_Entry', 'middle');
    void this.entry.open(postid, {
      from: here, as: 'chall3', flg: modes.droppedOut, round: Math.max(1, this.round - 1), challenge_data: this.challenge,
    });
  }

  private myacctid() {
    return this.datahelperProvider.getMyAcctId();
  }
}
