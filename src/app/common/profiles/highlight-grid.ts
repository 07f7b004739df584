import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Analytics } from '../analytics/analytics';
import type { Highlight } from '@app/core/highlight';
import type { Live } from '@app/core/live';
import { ParamProvider } from '@app/core/param/param';
import { highlightOf, type OneHighlight } from '@app/core/param/records/profiles';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import type { OffsetFeed } from '../lists/offset-feed';
import { Tile, TileGrid } from '../tiles/tile-grid';
import { HighlightTile } from '../tiles/tiles';

/** Whose highlights they are, as their page is told. */
type Owner = Pick<OneHighlight, 'usrdata' | 'bizdata'>;

/** Somebody's highlights on their profile. Owners add theirs after the last one. */
@Component({
  selector: 'app-highlight-grid',
  imports: [HighlightTile, Tile, TileGrid],
  template: `
    <app-tile-grid
      empty="Null_Highlight"
      [feed]="feed()"
      [most]="most()"
      [add]="mine() && feed().rows().length >= addAfter() ? 'Create_Highlight_2' : undefined"
      (added)="create()"
    >
      <button *appTile="let highlight of feed().rows()" type="button" [attr.aria-label]="highlight().imgtxt" (click)="show(highlight)">
        <temp-hl [data]="highlight()" />
      </button>
    </app-tile-grid>
  `,
  styles: `
    app-tile-grid {
      --gap: var(--z-space-2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HighlightGrid {
  private readonly param = inject(ParamProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly analytics = inject(Analytics);

  readonly feed = input.required<OffsetFeed<Live<Highlight>>>();
  readonly owner = input.required<Owner>();
  /** The route of the page. */
  readonly from = input.required<string>();
  /** Whether taps count yet. */
  readonly ready = input.required<() => boolean>();
  readonly most = input(30);
  /** The tile that adds one comes with so many others. */
  readonly addAfter = input(0);

  protected readonly mine = computed(() => {
    const { usrdata, bizdata } = this.owner();
    return this.datahelperProvider.isMe((usrdata ?? bizdata)?.acctid ?? 0);
  });

  protected show(data: Live<Highlight>) {
    const acctid = this.datahelperProvider.getMyAcctId();
    if (!this.ready()() || !acctid) return;
    this.utilHelper.btnFeedback();
    const owner = this.owner();
    const type = owner.bizdata ? highlightOf.company : highlightOf.user;
    void this.param.openPage('highlight/detail', { data, ...owner, type, prev: this.from() });
    this.analytics.count('click_story_info', { idx: data().idx });
  }

  /** Opens the form for a new one, which shows here when it is there. */
  create() {
    if (!this.ready()() || !this.mine()) return;
    void this.param.openPage('highlight/add', { slot: 4, prev: this.from() });
    this.analytics.count('click_story_post_create');
  }
}
