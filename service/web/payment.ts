import type { Responder, Response } from '../base/server';
import { page } from '../hosted/mail-pages';
import { openPayment, type Payment, paymentOf, takePayment } from '../shops/gateway';
import type { Service } from '../topic';

const place = '/service/payment';

/** What the screen can play, with how long the app then waits to hear of it. */
const plays = {
  pay: ['결제', 'Pay', 0],
  late: ['결제하고 10초 뒤에 알리기', 'Pay, and tell the app in 10 seconds', 10],
  silent: ['결제하고 알리지 않기', 'Pay, and never tell the app', Infinity],
  refuse: ['카드 거절', 'Have the card refused', 0],
  cancel: ['취소', 'Cancel', 0],
} as const;
type Play = keyof typeof plays;

const escaped = (text: string) => text.replace(/&/g, '&amp;').replace(/</g, '&lt;');

/** Only the first button is what most people come for. */
const look = '<style>button { padding: 10px 14px } button + button { background: #8882; color: inherit }</style>';

/** Tells the app how it went. */
const told = (result: object, after: number) =>
  after === Infinity ? '' : `<script>setTimeout(() => parent.postMessage(${JSON.stringify(result)}, location.origin), ${after * 1000})</script>`;

/**
 * Stands in for the payment gateway's own screen. It takes the money, refuses, or is left, and tells the app so at once,
 * late or never.
 */
export const paymentScreen = ({ db }: Service): Responder => {
  const choose = ({ name, amount }: Payment, isKorean: boolean): Response => {
    const buttons = Object.entries(plays).map(([play, [ko, en]]) => `<button name="play" value="${play}">${isKorean ? ko : en}</button>`);
    return page(`₩${amount.toLocaleString()}`, `${look}<p>${escaped(name)}</p><form method="post">${buttons.join('')}</form>`, isKorean ? 'ko' : 'en');
  };

  const end = ({ merchant_uid, state }: Payment, play: Play, isKorean: boolean): Response => {
    const isPaid = state === 'paid' || (play !== 'refuse' && play !== 'cancel' && takePayment(db, merchant_uid));
    const result = isPaid
      ? { merchant_uid, imp_success: true, imp_uid: paymentOf(db, merchant_uid)!.imp_uid }
      : { merchant_uid, imp_success: false, error_code: play, error_msg: `The payment ended with "${play}"` };
    const [korean, english] = isPaid ? ['결제됐어요', 'Paid'] : ['결제하지 않았어요', 'Not paid'];
    return page(isKorean ? korean : english, told(result, plays[play][2]), isKorean ? 'ko' : 'en');
  };

  return ({ method, path, json, body, headers }) => {
    if (method === 'POST' && path === place) {
      const asked = json();
      const isPossible = /^T-[A-Z]{3}\d{13}$/.test(asked.merchant_uid) && asked.amount >= 100 && openPayment(db, asked);
      return isPossible ? { json: {} } : { status: 400, json: { code: 'payment/not-possible' } };
    }
    const payment = path.startsWith(`${place}/`) && paymentOf(db, path.slice(place.length + 1));
    if (!payment) return undefined;
    const isKorean = !!headers['accept-language']?.startsWith('ko');
    const play = new URLSearchParams(body.toString()).get('play') ?? '';
    // Whoever goes back here after paying finds that they have.
    if (payment.state === 'paid') return end(payment, 'pay', isKorean);
    return Object.hasOwn(plays, play) ? end(payment, play as Play, isKorean) : choose(payment, isKorean);
  };
};
