import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import type { Live } from '@app/core/live';
import { ParamProvider } from '@app/core/param/param';
import type { ShopItem } from '@app/core/shop-item';
import { IonButton } from '@ionic/angular/ion-button';
import type { Shop } from './shops';

/** Leads the host of an item to those who have ordered it. */
@Component({
  selector: 'app-host-bar',
  imports: [IonButton, TranslatePipe],
  template: `<ion-button expand="block" (click)="open()">{{ shop().sales(item()()) | translate }} {{ (+(item()().sellcnt ?? 0)).toLocaleString() }}</ion-button>`,
  styleUrl: './bar.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HostBar {
  private readonly param = inject(ParamProvider);
  readonly item = input.required<Live<ShopItem>>();
  readonly shop = input.required<Shop>();
  /** Whether taps that open a page count yet. */
  readonly ready = input.required<() => boolean>();

  protected open() {
    if (this.ready()()) void this.param.openPage(this.shop().salesPage, { shopdata: this.item(), prev: 'shop/home' });
  }
}
