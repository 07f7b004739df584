import type { Language } from '@app/core/param/param';
import type { ShopItem } from '@app/core/shop-item';
import type { PaymentRequest, TitleOptions } from './gateway';
import type { Method } from './methods';

/** The gateway takes no longer names. */
const longestName = 16;

type Buyer = Record<'realnm' | 'phone' | 'email', string>;

/** An order in the gateway's words. */
export const paymentRequest = (
  { title, title_en, category }: Pick<ShopItem, 'title' | 'title_en' | 'category'>, language: Language, method: Method,
  { realnm, phone, email }: Buyer, merchant_uid: string, amount: number,
): PaymentRequest => ({
  pg: method.provider(category),
  pay_method: 'card',
  merchant_uid,
  name: ((language === 'ko' ? title : title_en) ?? '').slice(0, longestName) || 'Zelvoria Store Product',
  amount,
  buyer_email: email,
  buyer_name: realnm,
  buyer_tel: phone,
  app_scheme: 'verovidurir',
});

export const titleOptions = (language: Language): TitleOptions => ({
  text: language === 'ko' ? '젤보리아 스토어 결제' : 'Zelvoria Store Payment',
  textColor: '#ffffff',
  textSize: '18',
  textAlignment: 'left',
  backgroundColor: '#344e81',
  isShown: true,
  isLeftButtonShown: true,
  leftButtonType: 'back',
  leftButtonColor: '#ffffff',
  isRightButtonShown: true,
  rightButtonType: 'close',
  rightButtonColor: '#ffffff',
});
