import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { Live } from '@app/core/live';
import type { ShopItem } from '@app/core/shop-item';
import { NearRows } from '../lists/near-rows';
import { ItemCard } from './item-card';

/** The cards of a shop's items, two beside each other. */
@Component({
  selector: 'app-item-grid',
  imports: [ItemCard, NearRows],
  template: `<app-item-card *appNear="let item of items()" [item]="item()" (open)="open.emit(item())" />`,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(2, minmax(0, 1fr));
      gap: var(--z-space-5) var(--z-space-3);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ItemGrid {
  readonly items = input.required<readonly Live<ShopItem>[]>();
  readonly open = output<ShopItem>();
}
