import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { OffsetFeed } from '@app/common/lists/offset-feed';
import { Entries } from '@app/common/records/entries';
import { liveFeed } from '@app/common/records/live-feed';
import { Tile, TileGrid } from '@app/common/tiles/tile-grid';
import { EntryTile } from '@app/common/tiles/tiles';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { Entry } from '@app/core/entry';
import type { Live } from '@app/core/live';
import { ParamProvider } from '@app/core/param/param';
import { modes } from '@app/core/param/records/challenges';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';

/** What somebody has entered in challenges, the latest first, for a page. */
export const entryFeed = (acctid: () => number) => {
  const httpSendProvider = inject(HttpSendProvider);
  const load = async (page: number) =>
    (await httpSendProvider.send_my_clgpost_list(acctid(), page)).lists;
  const { isMe } = inject(DatahelperProvider);
  return liveFeed(Entries, { load, gains: () => isMe(acctid()) });
};

/** Somebody's entries on their profile. A tap shows them, from that one on. */
@Component({
  selector: 'app-entry-grid',
  imports: [EntryTile, Tile, TileGrid],
  template: `
    <app-tile-grid empty="Null_ClgPost" more="More_Clgpost" [feed]="feed()" [most]="60">
      <button *appTile="let entry of feed().rows(); let k = index" type="button" [attr.aria-label]="entry().clgtitle" (click)="show(k)">
        <temp-clg [data]="entry()" />
      </button>
    </app-tile-grid>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EntryGrid {
  private readonly param = inject(ParamProvider);
  private readonly utilHelper = inject(UtilHelper);

  readonly feed = input.required<OffsetFeed<Live<Entry>>>();
  /** The route of the page. */
  readonly from = input.required<string>();
  /** Whether taps count yet. */
  readonly ready = input.required<() => boolean>();

  protected show(index: number) {
    if (!this.ready()()) return;
    const entries = this.feed().rows();
    const { clgidx = 0, clgtitle } = entries[index]();
    this.utilHelper.btnFeedback();
    void this.param.openPage('chall3', {
      data: entries[index], challenge_post_list: entries, index, flg: modes.person, prev: this.from(), challenge_data: { idx: Number(clgidx), clgtitle },
    });
  }
}
