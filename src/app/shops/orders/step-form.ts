import { computed } from '@angular/core';
import { Field } from '@app/common/forms/field';
import { filled, lengthWithin } from '@app/common/forms/rules';
import type { TextKey } from '@app/core/language/text-key';
import { delivered, online } from '@app/core/shop-item';
import { type OrderFlag, type OrderInHand, orderSteps } from '@app/core/ui/popup-kinds';
import { splitShipnum } from './carriers';

type Asked = {
  question: TextKey;
  /** The number and the carrier of a parcel, the day and the hour of a reservation, or a few words. What is `booked` stays so. */
  asks: 'parcel' | 'booked' | 'date' | 'words';
  /** What the words are about. */
  about?: TextKey;
  /** Whose words stand there at first. */
  first?: TextKey;
  /** What the button says that takes no step, where "Cancel" would be an answer to either side. */
  cancel?: TextKey;
};

/** What is asked before each step. */
export const asked: Record<OrderFlag, Asked> = {
  [orderSteps.acceptBooking]: { question: 'Cash_Shop_Reserve_Confirm_Text', asks: 'booked' },
  [orderSteps.sendParcel]: { question: 'Cash_Shop_Ship_Confirm_Text', asks: 'parcel' },
  [orderSteps.confirmDate]: { question: 'Cash_Shop_Reserve_Confirm_Text', asks: 'date' },
  [orderSteps.parcelArrived]: { question: 'Cash_Shop_Ship_Done_Text', asks: 'parcel' },
  [orderSteps.dateOver]: { question: 'Cash_Shop_Reserve_Done_Text', asks: 'date' },
  [orderSteps.refuseRefund]: { question: 'Cash_Shop_Refund_Reject_Text', asks: 'words', about: 'Refund_Input', first: 'Refund_Words_Buyer' },
  [orderSteps.refund]: { question: 'Cash_Shop_Refund_Confirm_Text', asks: 'words', about: 'Refund_Input', first: 'Refund_Words_Buyer' },
  [orderSteps.cancelOrder]: { question: 'Cash_Shop_Refund_Request_Text', asks: 'words', about: 'Cash_Shop_Refund_Request_Reason', cancel: 'Do_Keep' },
  [orderSteps.wantMoneyBack]: { question: 'Cash_Shop_Refund_Request_Text2', asks: 'words', about: 'Cash_Shop_Refund_Request_Reason2' },
  [orderSteps.askAgain]: {
    question: 'Cash_Shop_Refund_Request_Text3', asks: 'words', about: 'Cash_Shop_Refund_Request_Reason3', first: 'Refund_Words_Host', cancel: 'Do_Keep',
  },
};

export const longest = 500;
/** What was written for a step is kept under this name until the step is taken. */
export const draftOf = (flag: OrderFlag, { buyidx }: OrderInHand) => `order ${buyidx} ${flag}`;
/** Nobody has said who carries a parcel. */
const nobody = '00';

/** What is written for a step of an order. It begins with what the order knows already. */
export class StepForm {
  readonly msg;
  readonly carrier;
  private readonly parcel;
  private readonly first;

  constructor(private readonly flag: OrderFlag, { shoptype, shipnum = '', reserved = '', refundcmt = '' }: OrderInHand) {
    this.parcel = splitShipnum(shipnum);
    const date = shoptype === delivered ? '' : reserved;
    this.first = { parcel: this.parcel.number, booked: date, date, words: refundcmt }[asked[flag].asks];
    // Of something online there may be nothing to say.
    const isNeeded = shoptype !== online && asked[flag].asks !== 'booked';
    this.msg = new Field(lengthWithin(isNeeded ? 1 : 0, longest), this.first);
    this.carrier = new Field(flag === orderSteps.sendParcel ? filled : undefined, this.parcel.company && this.parcel.code);
  }

  /** Says whose words these are, until they are changed. */
  readonly whose = computed(() => (this.first && this.msg.value() === this.first ? asked[this.flag].first : undefined));

  readonly complete = computed(() => this.msg.valid() && this.carrier.valid());

  answer() {
    const msg = this.msg.value();
    return asked[this.flag].asks === 'parcel' ? `${msg}/${this.carrier.value() || this.parcel.code || nobody}` : msg;
  }
}
