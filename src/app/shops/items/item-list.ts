import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { LoadChain } from '@app/common/lists/load-chain';
import { ItemGrid } from '@app/common/shop-items/item-grid';
import { EmptyNote } from '@app/common/ui/empty-note';
import { RetryRow } from '@app/common/ui/retry-row';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import type { Live } from '@app/core/live';
import type { ShopItem } from '@app/core/shop-item';

/** All items of a shop; ghosts of them while they are on their way, and another try when they can't come. */
@Component({
  selector: 'app-item-list',
  imports: [EmptyNote, ItemGrid, RetryRow, TranslatePipe],
  template: `
    <app-item-grid [items]="shown() ?? items()" (open)="open.emit($event)" />
    @if (chain().failed()) {
      <app-retry-row (retry)="chain().retry()" />
    } @else if (!items().length) {
      @if (chain().running()) {
        <div class="ghosts" aria-hidden="true"><i class="ghost"></i><i class="ghost"></i><i class="ghost"></i><i class="ghost"></i></div>
      } @else {
        <app-empty-note [text]="'List_Null' | translate" />
      }
    }
  `,
  styles: `
    .ghosts {
      display: grid;
      grid-template-columns: repeat(2, minmax(0, 1fr));
      gap: var(--z-space-5) var(--z-space-3);
    }

    .ghost {
      aspect-ratio: 0.75;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ItemList {
  readonly items = input.required<readonly Live<ShopItem>[]>();
  /** Only these show; all of them without. */
  readonly shown = input<readonly Live<ShopItem>[]>();
  readonly chain = input.required<Pick<LoadChain<string>, 'failed' | 'running' | 'retry'>>();
  readonly open = output<ShopItem>();
}
