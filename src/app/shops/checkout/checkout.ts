import { ChangeDetectionStrategy, Component, computed, inject, signal, viewChild, viewChildren } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { Drafts } from '@app/common/editing/drafts';
import { MissingNote } from '@app/common/forms/missing-note';
import { TextField } from '@app/common/forms/text-field';
import { Page } from '@app/common/page/page';
import { kindsOf } from '@app/common/shop-items/kinds';
import { optionsOf } from '@app/common/shop-items/prices';
import { PageBar } from '@app/common/ui/page-bar';
import { Picture } from '@app/common/ui/picture';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { WrittenIn } from '@app/core/language/written-in';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { delivered, reserved } from '@app/core/shop-item';
import { closed } from '@app/core/ui/closing';
import { tick } from '@app/core/ui/touch-feedback';
import { askInApp } from '@app/device/ask-in-app';
import { openInApp } from '@app/device/browser';
import { AppEnvironment } from '@env';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { store } from '../items/shops';
import { Reservation } from '../reservation/reservation';
import { ShipFee } from '../store/ship-fee';
import { StoreFacts } from '../store/store-facts';
import { foundAddress } from './address/found-address';
import { Buying } from './buying';
import { ConfirmingNote } from './confirming-note';
import { methods } from './gateway/methods';
import { OrderForm } from './order-form';
import { draftOf } from './payments';

/** A found address comes in before the buyer goes on writing in it. */
const comesIn = 300;

/** A buyer fills in an order of the store, and pays. */
@Component({
  selector: 'app-shop-payment',
  imports: [
    ConfirmingNote, IonButton, IonContent, IonHeader, MissingNote, PageBar, Picture, Reservation, ShipFee, StoreFacts, TextField, TranslatePipe, WrittenIn,
  ],
  templateUrl: './checkout.html',
  styleUrl: './checkout.scss',
  host: { '(click)': 'lead($event)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class CheckoutPage extends Page<'shop/payment'> {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly addressField = viewChild<TextField>('address');
  private readonly textFields = viewChildren(TextField);
  private readonly reservation = viewChild(Reservation);

  protected readonly myspamt = this.datahelperProvider.getMySP;
  protected readonly order = this.record;
  protected readonly item = this.record.shopdata;
  protected readonly form = new OrderForm(this.record, this.myspamt, this.datahelperProvider.social_email);
  protected readonly fields = inject(Drafts).openHere(draftOf(this.item().idx), () => this.form.fields);
  protected readonly buying = new Buying(this.record, this.form, this.isHere);
  protected readonly methods = methods;

  /** An address was found, and can be looked up again. */
  protected readonly addressdone = signal(false);
  private readonly kind = Number(this.item().shoptype);
  protected readonly isDelivered = this.kind === delivered;
  protected readonly asksDay = this.kind === reserved || (!this.isDelivered && !!this.item().reserve);
  protected readonly kinds = computed(() => kindsOf(this.item(), this.param));
  protected readonly title = computed(() => this.param.inLanguage(this.item().title, this.item().title_en));
  protected readonly option = computed(() => {
    const place = optionsOf(this.item()).findIndex(([key]) => Number(key) === this.record.optpriceidx);
    return store.options(this.item())[Math.max(0, place)];
  });

  constructor() {
    super();
    inject(Analytics).count('enter_payment_page', { shopidx: this.item().idx });
  }

  protected spamtSet() {
    this.utilHelper.presentToast(this.form.applyDiscount(), 'middle');
  }

  protected async openAddrUI() {
    const found = this.param.mode() === 'ios' ? await this.iosPostcode() : await this.utilHelper.openPopup('address', {});
    if (!found) return;
    this.fields.address.value.set(found.addr);
    this.fields.zipcode.value.set(found.zip);
    this.addressdone.set(true);
    // The building and the door are still missing.
    this.timers.after(comesIn, () => void closed().then(() => this.addressField()?.focus()));
  }

  private async iosPostcode() {
    return foundAddress(await askInApp(AppEnvironment.postcode_url, (address) => !!foundAddress(address)));
  }

  /** A tap on the pale button leads to what comes next. */
  protected lead({ target }: Event) {
    if (!(target as Element).closest('.pay')) return;
    const [next] = this.form.missing();
    if (next === 'Reserve_Request') void this.reservation()?.chooseDay();
    else void this.textFields().find(({ label }) => label() === next)?.focus();
  }

  protected goTermsPayment() {
    this.utilHelper.btnFeedback(tick);
    void openInApp(`${AppEnvironment.site_url}/terms-payment`);
  }
}
