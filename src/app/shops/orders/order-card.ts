import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { Avatar } from '@app/common/ui/avatar';
import { Picture } from '@app/common/ui/picture';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { WrittenIn } from '@app/core/language/written-in';
import { IonButton } from '@ionic/angular/ion-button';
import { type Fact, Facts } from './facts';
import type { AnyOrder, OrderRow } from './order-list';

/** Something that can be done with an order. Without `leads`, it changes the order and waits for what is under way. */
export type Action = {
  text: TextKey;
  does: () => unknown;
  leads?: true;
  look?: 'main' | 'danger';
  /** Has a line of its own. */
  wide?: true;
  /** How many star pieces it brings. */
  reward?: number;
};

/** What takes something back is there, but never the loudest. */
const fills = { main: 'solid', plain: 'outline', danger: 'clear' } as const;

/** Leaves out what isn't on offer now. */
export const offered = (...actions: readonly (Action | '' | false | undefined)[]) => actions.filter((action) => !!action);

/** How a list shows an order. */
export type OrderView = {
  /** Of the item, or with `person` of who buys it. */
  picture?: string;
  person?: true;
  name: string;
  /** Opens the item or the buyer. */
  open: () => unknown;
  /** So does a tap beside its buttons. */
  whole?: true;
  /** When it last changed, in words. */
  when: string;
  state?: { text: TextKey; tone: 'open' | 'over' | 'asks' };
  facts: readonly Fact[];
  /** What was said last about a refund. */
  message?: string;
  actions: readonly Action[];
};

/** An order with all that can be done with it. */
@Component({
  selector: 'app-order-card',
  imports: [Avatar, Facts, IonButton, Picture, TranslatePipe, WrittenIn],
  templateUrl: './order-card.html',
  styleUrl: './order-card.scss',
  host: { '(click)': 'tap($event)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderCard<T extends AnyOrder> {
  readonly row = input.required<OrderRow<T>>();
  readonly describe = input.required<(row: OrderRow<T>) => OrderView>();
  protected readonly view = computed(() => this.describe()(this.row()));
  protected readonly fills = fills;

  protected tap({ target }: Event) {
    const { whole, open } = this.view();
    if (whole && !(target as Element).closest('button, footer')) open();
  }
}
