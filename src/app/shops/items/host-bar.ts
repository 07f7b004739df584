import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import type { Live } from '@app/core/live';
import { ParamProvider } from '@app/core/param/param';
import { reserved, type ShopItem } from '@app/core/shop-item';
import { IonButton } from '@ionic/angular/ion-button';
import { type Shop, store } from './shops';

/** Leads the host of an item to those who have ordered it. */
@Component({
  selector: 'app-host-bar',
  imports: [IonButton, TranslatePipe],
  template: `<ion-button expand="block" (click)="open()">{{ buyers() | translate }} {{ (+(item()().sellcnt ?? 0)).toLocaleString() }}</ion-button>`,
  styleUrl: './bar.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HostBar {
  private readonly param = inject(ParamProvider);
  readonly item = input.required<Live<ShopItem>>();
  readonly shop = input.required<Shop>();
  /** Whether taps that open a page count yet. */
  readonly ready = input.required<() => boolean>();

  protected readonly buyers = computed((): TextKey => {
    if (this.shop() !== store) return 'Shop_Buy_List';
    return Number(this.item()().shoptype) === reserved ? 'Cash_Shop_Reserve_List' : 'Cash_Shop_Buy_List';
  });

  protected open() {
    const page = this.shop() === store ? 'cashshop/buylist' : 'shop/buylist';
    if (this.ready()()) void this.param.openPage(page, { shopdata: this.item(), prev: 'shop/home' });
  }
}
