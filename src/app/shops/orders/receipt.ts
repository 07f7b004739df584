import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import type { Receipt } from '@app/core/order';
import { delivered, online, reserved } from '@app/core/shop-item';
import { AppAssets } from '@app/core/static/app-assets';
import { injectPopup } from '@app/core/ui/popups';
import { tick } from '@app/core/ui/touch-feedback';
import { UtilHelperLite } from '@app/core/ui/util-helper-lite';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { close } from 'ionicons/icons';
import { type Fact, Facts } from './facts';

type Kind = { heading: TextKey; note: TextKey; lines: readonly (keyof typeof names)[] };

const names = { realnm: 'Name_Buyer', phone: 'Phone_Num', zipcode: 'Zipcode', address: 'Address', reserved: 'Reserved' } as const;
const paid = { heading: 'Cash_Payment_Done', note: 'Cash_Payment_Done_Txt' } as const;

/** By the kind of the item. */
const kinds: Record<number, Kind | undefined> = {
  [online]: { ...paid, lines: ['realnm', 'phone', 'reserved'] },
  [delivered]: { ...paid, lines: ['realnm', 'phone', 'zipcode', 'address'] },
  [reserved]: { heading: 'Cash_Reserve_Request_Done', note: 'Cash_Reserve_Request_Done_Txt', lines: ['realnm', 'phone', 'reserved'] },
};

/** What a buyer reads once an order of the store is paid. */
@Component({
  selector: 'app-payment-modal',
  imports: [Facts, IonButton, IonIcon, TranslatePipe],
  templateUrl: './receipt.html',
  styleUrl: './receipt.scss',
  host: { class: 'on-stage' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentModalComponent {
  private readonly utilHelper = inject(UtilHelperLite);
  private readonly popup = injectPopup('receipt');
  protected readonly ass = AppAssets;
  protected readonly tick = tick;

  protected readonly order: Receipt = this.popup.inputs.payment_data;
  protected readonly kind = kinds[this.popup.inputs.payment_flag];
  protected readonly lines = this.kind?.lines.map((line): Fact => ({ name: names[line], value: this.order[line] })) ?? [];

  constructor() {
    addIcons({ close });
  }

  protected leave(feedback?: typeof tick) {
    this.utilHelper.btnFeedback(feedback);
    this.popup.close();
  }
}
