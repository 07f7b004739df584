import type { TextKey } from '@app/core/language/text-key';
import { orderState, type StoreSale } from '@app/core/order';
import { delivered, online, reserved } from '@app/core/shop-item';
import { type OrderFlag, orderSteps } from '@app/core/ui/popup-kinds';

const { reserving, booked, paid, ready, over, refunding, refundRefused, refunded } = orderState;

export type HostStep = { text: TextKey; ask: OrderFlag; to: number };

const used: HostStep = { text: 'Use_Done', ask: orderSteps.dateOver, to: over };

/** What the host does next with an order, by its state and the kind of the item. */
export const stepsOf = ({ orderstate, reserved: date }: Pick<StoreSale, 'orderstate' | 'reserved'>, shoptype?: number): HostStep[] => {
  const isParcel = shoptype === delivered;
  const isOnDate = shoptype === reserved || (shoptype === online && !!date);
  switch (orderstate) {
    case reserving:
      return [{ text: 'Reserve_Confirm', ask: orderSteps.acceptBooking, to: booked }];
    case paid:
      if (isParcel) return [{ text: 'Ship_Ready', ask: orderSteps.sendParcel, to: ready }];
      return isOnDate ? [{ text: 'Reserve_Confirm', ask: orderSteps.confirmDate, to: ready }] : [used];
    case ready:
      return isParcel ? [{ text: 'Ship_Done', ask: orderSteps.parcelArrived, to: over }] : [used];
    case refunding:
      return [
        { text: 'Refund_Reject', ask: orderSteps.refuseRefund, to: refundRefused },
        { text: 'Refund_Confirm', ask: orderSteps.refund, to: refunded },
      ];
    default:
      return [];
  }
};
