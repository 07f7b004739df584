import type { TextKey } from '@app/core/language/text-key';
import { AppEnvironment } from '@env';

/** How a buyer can pay: what they read, and who takes the money at the gateway. */
export type Method = { name: TextKey; provider: (category?: number) => string };

const lessons = 1;

const card: Method = { name: 'Pay_Card', provider: () => 'danal_tpay' };

/** The merchant has a channel of its own for lessons. */
const kakaoPay: Method = {
  name: 'Pay_Kakao',
  provider: (category) => {
    const { kakaopay, kakaopay_lessons } = AppEnvironment.payment;
    return `kakaopay.${Number(category) === lessons ? kakaopay_lessons : kakaopay}`;
  },
};

/** In the order in which they are offered. */
export const methods = [card, kakaoPay];
