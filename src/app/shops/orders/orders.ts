import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input, output, signal, viewChild } from '@angular/core';
import { RowGhosts } from '@app/common/cards/row-ghosts';
import { ListNote } from '@app/common/lists/list-note';
import { named, NameSearch } from '@app/common/lists/name-search';
import { NearRows } from '@app/common/lists/near-rows';
import { EmptyNote } from '@app/common/ui/empty-note';
import { PageBar } from '@app/common/ui/page-bar';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { OrderCard, type OrderView } from './order-card';
import type { AnyOrder, OrderList, OrderRow } from './order-list';

/**
 * The page of a list of orders, whoever reads it and whichever shop they are from:
 *
 *     <app-orders heading="Buyer_List" empty="Buy_List_Null" searched [list]="sales" [describe]="describe" (closed)="close()" />
 */
@Component({
  selector: 'app-orders',
  imports: [EmptyNote, IonContent, IonHeader, ListNote, NameSearch, NearRows, OrderCard, PageBar, RowGhosts, TranslatePipe],
  templateUrl: './orders.html',
  styleUrl: './orders.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Orders<T extends AnyOrder & { nicknm?: string }> {
  private readonly content = viewChild.required(IonContent);

  readonly heading = input.required<TextKey>();
  readonly list = input.required<OrderList<T>>();
  readonly describe = input.required<(row: OrderRow<T>) => OrderView>();
  /** What stands above the numbers of the list, if it counts its orders. */
  readonly captions = input<readonly TextKey[]>([]);
  readonly empty = input<TextKey>('List_Null');
  /** Hosts find their buyers by name. */
  readonly searched = input(false, { transform: booleanAttribute });
  /** Leaves out orders that nobody asks about. */
  readonly isListed = input<(order: T) => boolean>(() => true);
  /** A page that moves in or out stands still. */
  readonly scrolls = input(true);
  readonly closed = output();

  protected readonly search = signal('');
  protected readonly shown = computed(() => {
    const [isListed, isFound] = [this.isListed(), named(this.search())];
    return this.list().rows().filter(({ order }) => isListed(order()) && isFound(order()));
  });

  protected find(name: string) {
    this.search.set(name);
    void this.content().scrollToTop();
  }

  protected scrollToTop() {
    void this.content().scrollToTop(300);
  }
}
