import {
  afterNextRender, ChangeDetectionStrategy, Component, computed, type ElementRef, inject, Injector, input, model, signal, viewChild,
} from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { Gate } from '@app/common/gates/gate';
import { Timers } from '@app/common/page/timers';
import { optionOf, optionsOf } from '@app/common/shop-items/prices';
import type { PriceOption } from '@app/core/api/fields';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import type { Live } from '@app/core/live';
import { origins } from '@app/core/param/origins';
import { ParamProvider } from '@app/core/param/param';
import { delivered, online, reserved, type ShopItem } from '@app/core/shop-item';
import { AppAssets } from '@app/core/static/app-assets';
import { UtilHelper } from '@app/core/ui/util-helper';
import { hideKeyboard } from '@app/device/keyboard';
import { IonButton } from '@ionic/angular/ion-button';
import { ShipFee } from './ship-fee';

/** What the way to the checkout is called, by the kind of an item. */
const ways: Partial<Record<number, TextKey>> = { [online]: 'Payment_Page', [delivered]: 'Payment_Page', [reserved]: 'Reserve_Page' };

const won = ([, name, price]: PriceOption) => `${name} (₩${Number(price).toLocaleString()})`;

/** The way to the checkout of an item: first it asks which option, and says what the delivery costs. */
@Component({
  selector: 'app-store-bar',
  imports: [IonButton, ShipFee, TranslatePipe],
  templateUrl: './store-bar.html',
  styleUrls: ['../items/bar.scss', './store-bar.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StoreBar {
  private readonly analytics = inject(Analytics);
  private readonly utilHelper = inject(UtilHelper);
  private readonly param = inject(ParamProvider);
  private readonly gate = inject(Gate);
  private readonly injector = inject(Injector);
  private readonly first = viewChild<ElementRef<HTMLElement>>('first');
  private readonly timers = new Timers();

  readonly item = input.required<Live<ShopItem>>();
  /** Whether taps that open a page count yet. */
  readonly ready = input.required<() => boolean>();
  /** The key of the chosen option; 0 before. */
  readonly chosen = model.required<number>();

  protected readonly isOpen = signal(false);
  protected readonly options = computed(() => optionsOf(this.item()()));
  protected readonly option = computed(() => optionOf(this.item()(), this.chosen()));
  protected readonly isDelivered = computed(() => Number(this.item()().shoptype) === delivered);
  protected readonly way = computed(() => (this.options().length ? ways[Number(this.item()().shoptype)] : undefined));
  protected readonly won = won;
  protected readonly ass = AppAssets;

  protected open() {
    hideKeyboard();
    this.isOpen.set(true);
    // What is asked now stands before the button.
    afterNextRender(() => this.first()?.nativeElement.focus(), { injector: this.injector });
  }

  protected async choose() {
    const options = this.options().map((option) => ({ value: `${option[0]}`, name: won(option) }));
    const choice = await this.utilHelper.openPopup('choice', { title: 'Buy_Option', options, chosen: `${this.chosen()}` });
    if (choice) this.chosen.set(Number(choice.value));
  }

  protected pay() {
    if (!this.ready()()) return;
    const [item, option] = [this.item(), this.option()];
    const mayBuy = this.gate.user(origins.elsewhere, 'need_login_cashshop_page');
    if (mayBuy && !option) {
      this.utilHelper.presentToast(Number(item().shoptype) === reserved ? 'Need_Reserve_Option' : 'Need_Buy_Option', 'middle');
      return this.analytics.count('click_cashshop_buy', { idx: item().idx });
    }
    this.timers.after(100, () => this.isOpen.set(false));
    if (!mayBuy || !option) return;
    const [, optnm, optprice] = option;
    void this.param.openPage('shop/payment', {
      shopdata: item, optprice: Number(optprice), optnm: String(optnm), optpriceidx: this.chosen(), prev: 'cashshop/info',
    });
  }
}
