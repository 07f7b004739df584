import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { OffsetFeed } from '@app/common/lists/offset-feed';
import { notBlocked } from '@app/common/records/people';
import { pictures } from '@app/common/records/pictures';
import { Tile, TileGrid } from '@app/common/tiles/tile-grid';
import { StarTile } from '@app/common/tiles/tiles';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { RecordOf } from '@app/core/api/layout';
import type { ScrapUserRow } from '@app/core/api/rows';
import type { Pictures } from '@app/core/pictures';
import { DatahelperProvider } from '@app/core/session/datahelper';

/** Someone whom somebody is a fan of. */
export type Star = RecordOf<typeof ScrapUserRow> & Pictures;

/** Whom somebody is a fan of, for a page. They come in one go. */
export const starFeed = (acctid: () => number) => {
  const httpSendProvider = inject(HttpSendProvider);
  const datahelperProvider = inject(DatahelperProvider);
  const { isMe, setMyStarList } = datahelperProvider;
  const load = async () => {
    const lists = await httpSendProvider.send_usr_scrap_list_usr(acctid());
    // Whoever looks at their own stars learns them anew.
    if (isMe(acctid())) setMyStarList(lists);
    return lists.map((row): Star => ({ ...row, ...pictures(row.avatar, 'profile_usr') }));
  };
  return new OffsetFeed({ load, key: (star) => star.acctid, keep: notBlocked(datahelperProvider), pageSize: Infinity });
};

/** Somebody's stars on their profile. */
@Component({
  selector: 'app-star-grid',
  imports: [StarTile, Tile, TileGrid],
  template: `
    <app-tile-grid empty="My_Fan_List_Null" [feed]="feed()" [most]="30">
      <button *appTile="let star of feed().rows()" type="button" [disabled]="!lead()" (click)="open.emit(star)">
        <temp-fan [data]="star" [updated]="updated()(star)" />
      </button>
    </app-tile-grid>
  `,
  styles: `
    app-tile-grid {
      --gap: var(--z-space-4) var(--z-space-2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StarGrid {
  readonly feed = input.required<OffsetFeed<Star>>();
  /** Whether a star has something that this person hasn't seen. */
  readonly updated = input<(star: Star) => boolean>(() => false);
  /** Whether a tap opens their profile. */
  readonly lead = input(true);
  readonly open = output<Star>();
}
