import { computed, signal } from '@angular/core';
import { endDateWindow } from '@app/common/editing/end-dates';
import { Field, missing, textsOf } from '@app/common/forms/field';
import { filled, isEmail, isNumber, lengthWithin, type Rule } from '@app/common/forms/rules';
import { optionOf } from '@app/common/shop-items/prices';
import type { TextKey } from '@app/core/language/text-key';
import { mostStarPieces, orderTotal, starPieceWorth } from '@app/core/order-total';
import type { Payment } from '@app/core/param/records/shops';
import { delivered, reserved } from '@app/core/shop-item';
import type { Method } from './gateway/methods';

const withoutBlanks = (text: string) => text.replace(/\s/g, '');
const isName: Rule = (text) => /^[a-zA-Z가-힣]{2,20}$/.test(withoutBlanks(text));
const isZipcode: Rule = (text) => /^[0-9]{5,6}$/.test(text);
/** Whoever comes back to a checkout after days may find a day there that is over. */
const isToCome: Rule = (date) => date.slice(0, 10) >= endDateWindow(0).first;

/** What is not needed may be left empty, but not be wrong. */
const needed = (isNeeded: boolean, rule: Rule): Rule => (text) => (text === '' ? !isNeeded : rule(text));

/** What a buyer fills in, and what the order costs with it. */
export class OrderForm {
  readonly item;
  readonly fields;
  /** What the chosen option costs by now, and what the delivery adds to it; a fee of 0 or 1 adds nothing. */
  readonly price;
  readonly fee;
  readonly method = signal<Method | undefined>(undefined);

  /** The star pieces that are typed, and those that are applied: never more than there are left. */
  readonly typed = new Field((text) => /^0*[1-9][0-9]*$/.test(text) && Number(text) <= this.discountmax());
  private readonly applied = signal(0);
  readonly spamt = computed(() => Math.min(this.applied(), Math.floor(this.discountmax())));
  readonly discountmax;
  /** What they take off, and what is left to be paid, in won. */
  readonly d_cost = computed(() => starPieceWorth * this.spamt());
  readonly pgcost;

  constructor({ shopdata, optprice, optpriceidx, realnm, phone, reserved: date }: Payment, balance: () => number, email = '') {
    this.item = shopdata;
    const kind = Number(shopdata().shoptype);
    this.price = computed(() => Number(optionOf(shopdata(), optpriceidx)?.[2] ?? optprice));
    this.fee = computed(() => Number(shopdata().shipfee ?? 0));
    this.fields = {
      realnm: new Field(isName, realnm),
      phone: new Field(isNumber, phone),
      email: new Field(needed(false, isEmail), email),
      zipcode: new Field(needed(kind === delivered, isZipcode)),
      address: new Field(needed(kind === delivered, (text) => filled(text) && lengthWithin(1, 200)(text))),
      reserved: new Field(needed(kind === reserved, isToCome), date),
    };
    this.discountmax = computed(() => mostStarPieces(this.price(), balance()));
    this.pgcost = computed(() => orderTotal(this.price(), this.fee(), this.spamt()));
  }

  readonly missing = () => {
    const { realnm, phone, email, zipcode, address, reserved } = this.fields;
    return missing({
      Name_Buyer: realnm, Phone_Num: phone, EMAIL: email, Zipcode: zipcode, Address: address, Reserve_Request: reserved, Pay_Select: !!this.method(),
    });
  };

  /** Applies the star pieces that were typed, and says how that went. Once applied, they can be changed but not taken back. */
  applyDiscount(): TextKey {
    const spamt = Number(this.typed.value());
    if (spamt > this.discountmax()) return 'Discount_Max_Err';
    if (!this.typed.valid()) return 'Discount_Err2';
    this.applied.set(spamt);
    return 'SP1toKRW10_Done';
  }

  /** What the back end needs of the buyer. The e-mail address is for the gateway only. */
  readonly buyer = () => ({ ...textsOf(this.fields), realnm: withoutBlanks(this.fields.realnm.value()) });
}
