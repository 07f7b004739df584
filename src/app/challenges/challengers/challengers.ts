import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ListNote } from '@app/common/lists/list-note';
import { NearRows } from '@app/common/lists/near-rows';
import { OffsetFeed } from '@app/common/lists/offset-feed';
import { Page } from '@app/common/page/page';
import { Entries } from '@app/common/records/entries';
import { Avatar } from '@app/common/ui/avatar';
import { PageBar } from '@app/common/ui/page-bar';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { type Challenger, modes } from '@app/core/param/records/challenges';
import { AppAssets } from '@app/core/static/app-assets';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { RoundTabs } from '../about/round-tabs';
import { SurvivalEntry } from '../entries/survival-entry';
import { ChallengerLists, hasEntered } from './challenger-lists';

const here = 'chall/usrlist';

/** Who takes part in each round of a survival challenge, and whose entry is there. */
@Component({
  selector: 'app-chall-usrlist',
  imports: [Avatar, IonContent, IonHeader, ListNote, NearRows, PageBar, RoundTabs, TranslatePipe],
  templateUrl: './challengers.html',
  styleUrl: './challengers.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ChallengersPage extends Page<'chall/usrlist'> {
  private readonly lists = inject(ChallengerLists);
  private readonly entry = inject(SurvivalEntry);
  protected readonly ass = AppAssets;
  protected readonly hasEntered = hasEntered;

  private readonly challenge = this.record.challdata;
  protected readonly current_round = this.challenge.tround || 1;
  /** The latest one first. */
  protected readonly rounds = Array.from({ length: this.current_round }, (_, k) => this.current_round - k);
  protected readonly round_toggle = signal(this.current_round);
  /** One list for each round. The current one was handed over. */
  private readonly byRound = new Map(this.rounds.map((round) => [round, this.listOf(round)]));
  protected readonly challengers = computed(() => this.byRound.get(this.round_toggle())!);

  constructor() {
    super();
    this.challengers().startWith(this.record.data);
    inject(Entries).deleted.pipe(takeUntilDestroyed()).subscribe(() => this.challengers().restart());
  }

  protected roundToggle(round: number) {
    this.round_toggle.set(round);
    void this.scrollToTop(0);
    void this.challengers().more();
  }

  protected goTourPost(challenger: Challenger) {
    const round = this.round_toggle();
    const isCurrent = round === this.current_round;
    if (!hasEntered(challenger)) {
      return this.utilHelper.presentToast(isCurrent ? 'Tour_Post_No_Entry2' : 'Tour_Post_No_Entry', 'middle');
    }
    void this.entry.open(challenger.postid!, {
      from: here, ...(isCurrent ? { flg: modes.thisRound } : { flg: modes.earlierRound, as: 'chall3' }), round, challenge_data: this.challenge,
    });
  }

  private listOf(round: number) {
    return new OffsetFeed<Challenger>({
      load: () => this.lists.of(this.challenge.idx, round),
      key: ({ acctid }) => acctid,
      pageSize: Infinity,
    });
  }
}
