import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, contentChild, Directive, inject, input, output, TemplateRef } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { AppAssets } from '@app/core/static/app-assets';
import { IonButton } from '@ionic/angular/ion-button';
import type { OffsetFeed } from '../lists/offset-feed';
import { EmptyNote } from '../ui/empty-note';
import { RetryRow } from '../ui/retry-row';

type Context<T> = { $implicit: T; index: number };

/** How a grid shows each of its rows: `*appTile="let entry of entries.rows(); let k = index"`. */
@Directive({ selector: '[appTile]' })
export class Tile<T> {
  readonly appTileOf = input.required<readonly T[]>();
  readonly template = inject<TemplateRef<Context<T>>>(TemplateRef);

  static ngTemplateContextGuard<T>(_: Tile<T>, _context: unknown): _context is Context<T> {
    return true;
  }
}

/**
 * Pictures three in a line, up to a number, and what stands there while there are none. A feed that has more offers them
 * with a button, and owners add their own:
 *
 *     <app-tile-grid [most]="60" [feed]="entries" more="More_Clgpost">
 *       <button *appTile="let entry of entries.rows(); let k = index" type="button" (click)="open(k)">
 *         <temp-clg [data]="entry()" />
 *       </button>
 *     </app-tile-grid>
 */
@Component({
  selector: 'app-tile-grid',
  imports: [EmptyNote, IonButton, NgTemplateOutlet, RetryRow, TranslatePipe],
  template: `
    <div>
      @for (row of shown(); track row) {
        <ng-container [ngTemplateOutlet]="tile().template" [ngTemplateOutletContext]="{ $implicit: row, index: $index }" />
      }
      @if (add() && !full() && !waiting()) {
        <button type="button" class="add" [attr.aria-label]="add() | translate" (click)="added.emit()">
          <img alt="" width="28" height="28" [src]="ass.add_blue" />
        </button>
      }
    </div>
    @if (feed(); as feed) {
      @if (waiting()) {
        <div aria-hidden="true">
          @for (tile of [1, 2, 3, 4, 5, 6]; track tile) {
            <i class="ghost"></i>
          }
        </div>
      } @else if (!shown().length) {
        @if (feed.state() === 'failed') {
          <app-retry-row (retry)="feed.more()" />
        } @else if (!add()) {
          <app-empty-note [text]="empty() | translate" />
        }
      } @else if (!full() && feed.state() !== 'ended') {
        <ion-button fill="outline" expand="block" [disabled]="feed.state() === 'loading'" (click)="feed.more()">
          {{ more() | translate }}
        </ion-button>
      }
    }
  `,
  styles: `
    div {
      display: grid;
      grid-template-columns: repeat(3, minmax(0, 1fr));
      gap: var(--gap, 2px);
    }

    .ghost {
      aspect-ratio: 1;
      border-radius: 0;
    }

    .add {
      aspect-ratio: 1;
      background: var(--z-accent-soft);
      border-radius: var(--z-radius-m);
    }

    ion-button {
      margin: var(--z-space-4);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TileGrid<T> {
  /** The most tiles. */
  readonly most = input.required<number>();
  readonly feed = input<Pick<OffsetFeed<unknown>, 'state' | 'more'>>();
  /** What stands there when the feed has nothing, unless the reader can add something. */
  readonly empty = input<TextKey>('POST_LIST_NULL');
  /** What the button for the next page says. */
  readonly more = input<TextKey>('More_View');
  /** What the tile after the last one adds; without it there is none. */
  readonly add = input<TextKey>();
  readonly added = output();

  protected readonly ass = AppAssets;
  protected readonly tile = contentChild.required<Tile<T>>(Tile);
  protected readonly shown = computed(() => this.tile().appTileOf().slice(0, this.most()));
  protected readonly full = computed(() => this.shown().length >= this.most());

  /** Nothing is there yet. */
  protected readonly waiting = computed(() => !this.shown().length && ['idle', 'loading'].includes(this.feed()?.state() ?? 'ended'));
}
