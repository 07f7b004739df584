import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { FeedEnd } from '@app/common/lists/feed-end';
import { OffsetFeed } from '@app/common/lists/offset-feed';
import { Openers } from '@app/common/openers/openers';
import { Catalogues } from '@app/common/shop-items/catalogues';
import { ItemGrid } from '@app/common/shop-items/item-grid';
import { EmptyNote } from '@app/common/ui/empty-note';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import type { Live } from '@app/core/live';
import { ParamProvider } from '@app/core/param/param';
import { DatahelperProvider } from '@app/core/session/datahelper';
import type { ShopItem } from '@app/core/shop-item';

/** What the host on this phone offers in the points shop and in the store, for a page. */
export const ownItems = () => {
  const catalogues = inject(Catalogues);
  const { isMe } = inject(DatahelperProvider);
  const own = (all: () => Promise<readonly Live<ShopItem>[]>) =>
    new OffsetFeed({
      load: async () => (await all()).filter((item) => isMe(item().hostid)),
      key: (item) => item().idx,
      pageSize: Infinity,
    });
  return { shop: own(() => catalogues.shopItems()), store: own(() => catalogues.storeItems()) };
};

/** A host's items on their own profile. */
@Component({
  selector: 'app-host-items',
  imports: [EmptyNote, FeedEnd, ItemGrid, TranslatePipe],
  template: `
    @for (shop of shops(); track shop.kind) {
      @if (shop.items.rows().length) {
        <h2>{{ shop.heading | translate }}</h2>
        <app-item-grid [items]="shop.items.rows()" (open)="show(shop.kind, $event.idx)" />
      } @else if (shop.items.state() !== 'ended') {
        <app-feed-end [feed]="shop.items" />
      }
    }
    @if (empty()) {
      <app-empty-note [text]="'Shop_List_Null' | translate" />
    }
  `,
  styles: `
    :host {
      display: block;
      padding: var(--z-space-4);
    }

    h2 {
      margin: 0 0 var(--z-space-3);
      font-size: var(--z-type-xl);
    }

    app-item-grid {
      margin-bottom: var(--z-space-8);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HostItems {
  private readonly param = inject(ParamProvider);
  private readonly openers = inject(Openers);

  readonly items = input.required<ReturnType<typeof ownItems>>();

  protected readonly shops = computed(() => {
    const { store, shop } = this.items();
    return [{ kind: 'storeItem', heading: 'Cash_Shop_Tab', items: store }, { kind: 'shopItem', heading: 'Shop_Tab', items: shop }] as const;
  });
  protected readonly empty = computed(() => this.shops().every(({ items }) => items.empty()));

  protected show(kind: 'shopItem' | 'storeItem', idx: number) {
    if (this.param.tab_ui_didenter) void this.openers.open(kind, idx, { from: 'tab/profile' });
  }
}
