import { ChangeDetectionStrategy, Component, computed, effect, inject, input, model, signal, untracked } from '@angular/core';
import { Entries } from '@app/common/records/entries';
import { liveFeed } from '@app/common/records/live-feed';
import { Tile, TileGrid } from '@app/common/tiles/tile-grid';
import { EmptyNote } from '@app/common/ui/empty-note';
import { RetryRow } from '@app/common/ui/retry-row';
import { Segments } from '@app/common/ui/segments';
import { HttpSendProvider } from '@app/core/api/http-send';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { ParamProvider, scopes } from '@app/core/param/param';
import { type ChallengeOfEntries, modes } from '@app/core/param/records/challenges';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import { IonContent } from '@ionic/angular/ion-content';
import { Podium } from '../../entries/podium';
import { RankedEntry } from '../../entries/ranked-entry';
import { Panel } from './panel';

const names = ['Global', 'Local'] as const;
type Scope = (typeof names)[number];
/** The first ones stand on the podium; so many are shown at most. */
const podium = 3;
const most = 45;

/** Most picks first; of two with the same, the one that the list names last. */
export const byPicks = <T extends { like: number | string }>(entries: readonly T[]) =>
  [...entries].reverse().sort((a, b) => Number(b.like) - Number(a.like));

/** The best entries of a challenge, of the own country or of all. A touch walks on through them in a viewer above this one. */
@Component({
  selector: 'app-ranking-panel',
  imports: [EmptyNote, IonContent, Panel, Podium, RankedEntry, RetryRow, Segments, Tile, TileGrid, TranslatePipe],
  template: `
    <app-panel [title]="'Clg_Rank2' | translate" [(open)]="open">
      <ng-template>
        <app-segments [names]="names" [chosen]="scope()" (chosenChange)="localToggle($event)" />
        <ion-content>
          <app-podium [entries]="entries.rows()" (open)="goClgRank($event)" />
          <app-tile-grid [most]="beside">
            <button *appTile="let entry of others(); let k = index" type="button" (click)="goClgRank(k + podium)">
              <app-ranked-entry [entry]="entry" />
            </button>
          </app-tile-grid>
          @if (entries.empty()) {
            <app-empty-note [text]="'List_Null' | translate" />
          } @else if (entries.state() === 'failed') {
            <app-retry-row (retry)="entries.more()" />
          } @else if (!entries.rows().length) {
            <div class="ghosts" aria-hidden="true"><i class="ghost"></i><i class="ghost"></i><i class="ghost"></i></div>
          }
        </ion-content>
      </ng-template>
    </app-panel>
  `,
  styles: `
    .ghosts {
      display: grid;
      grid-template-columns: repeat(3, 1fr);
      gap: var(--z-space-2);
      padding: var(--z-space-4);
    }

    i {
      aspect-ratio: 1;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RankingPanel {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly param = inject(ParamProvider);
  readonly challenge = input.required<ChallengeOfEntries>();
  readonly open = model.required<boolean>();

  protected readonly podium = podium;
  protected readonly beside = most - podium;
  protected readonly names = names;
  /** Of this panel only: the lists behind it keep their own. */
  protected readonly scope = signal<Scope>(this.param.local_toggle() === scopes.everywhere ? 'Global' : 'Local');
  protected readonly entries = liveFeed(Entries, { load: () => this.sendChallengeRanking(), pageSize: Infinity });
  protected readonly others = computed(() => this.entries.rows().slice(podium));

  constructor() {
    effect(() => {
      if (this.open()) untracked(() => void this.entries.restart());
    });
  }

  protected localToggle(scope: Scope) {
    this.scope.set(scope);
    void this.entries.restart(scope);
  }

  private async sendChallengeRanking() {
    const { getMyAcctId, getContentCountry } = this.datahelperProvider;
    const country = this.scope() === 'Global' ? 'GLOBAL' : getContentCountry();
    const { lists } = await this.httpSendProvider.send_clg_post_rank_list(getMyAcctId(), this.challenge().idx, country);
    return byPicks(lists);
  }

  /** `index` counts all of the ranking, also what the panel has no room for. */
  protected goClgRank(index: number) {
    const challenge_post_list = this.entries.rows();
    this.utilHelper.btnFeedback();
    void this.param.openPage('chall4', {
      data: challenge_post_list[index], challenge_post_list, index, challenge_data: this.challenge(), flg: modes.list, prev: 'chall',
    });
  }
}
