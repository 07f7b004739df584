import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { Pops } from '@app/common/ui/pops';
import { oneAtATime } from '@app/core/api/calls';
import type { Entry } from '@app/core/entry';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import type { Live } from '@app/core/live';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { UtilHelper } from '@app/core/ui/util-helper';
import { SurvivalRankings } from '../../entries/survival-ranking';
import { Lineup } from '../lineup';
import { offers } from '../modes';
import { Showing } from '../showing';
import { CommentsPanel } from './comments-panel';
import { EntryActions } from './entry-actions';
import { LikersPanel } from './likers-panel';
import { PickTip } from './pick-tip';
import { RankingPanel } from './ranking-panel';
import { survivalModes, unranked } from './stages';

/** The lower edge of a viewer: picks, comments and the ranking, with the panels that they open. */
@Component({
  selector: 'app-entry-bar',
  imports: [CommentsPanel, LikersPanel, PickTip, Pops, RankingPanel, TranslatePipe],
  templateUrl: './entry-bar.html',
  styleUrl: './entry-bar.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EntryBar {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly rankings = inject(SurvivalRankings);
  private readonly analytics = inject(Analytics);
  protected readonly actions = inject(EntryActions);
  protected readonly showing = inject(Showing);
  protected readonly lineup = inject(Lineup);
  protected readonly offers = offers;
  protected readonly ass = AppAssets;

  /** Whether this viewer leads to the ranking. */
  readonly ranks = input(false);

  protected readonly likers = signal(false);
  protected readonly comments = signal(false);
  protected readonly ranking = signal(false);
  private readonly busy = signal(false);

  /** Performers see who has picked their entry; everybody else picks it. */
  protected viewPickList(entry: Live<Entry>) {
    if (this.datahelperProvider.isMe(entry().acctid)) this.likers.set(true);
    else void this.actions.sendPostLike(entry);
  }

  /** A survival challenge has its ranking on a page of its own. */
  protected viewRank() {
    const challenge = this.showing.challenge();
    if (!survivalModes(this.showing.mode())) {
      this.ranking.set(true);
      this.analytics.count('click_challenge_ranking', { idx: challenge.idx });
      return;
    }
    const refusal = unranked(challenge);
    if (refusal) return this.utilHelper.presentToast(refusal, 'middle');
    void oneAtATime(this.busy, () =>
      this.rankings.open({ challenge_data: challenge, prev: 'chall' }),
    );
  }
}
