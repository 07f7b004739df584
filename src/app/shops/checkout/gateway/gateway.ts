import { InjectionToken } from '@angular/core';
import { onPhone } from '@app/device/platform';

/** What is paid, and how, in the gateway's own words. */
export type PaymentRequest = {
  /** The provider: a card, or KakaoPay with the merchant's channel there. */
  pg: string;
  pay_method: 'card';
  /** The order's number at the gateway, new for every payment. */
  merchant_uid: string;
  name: string;
  amount: number;
  buyer_email: string;
  buyer_name: string;
  buyer_tel: string;
  /** By which a payment app returns to this one. */
  app_scheme: string;
};

/** How a payment ended. */
export type PaymentResult = {
  merchant_uid?: string;
  imp_success?: boolean | string;
  /** The payment's number at the gateway. */
  imp_uid?: string;
  error_msg?: string;
  error_code?: string;
};

/** The `error_code` of the gateway's own "Cancel". Whatever else ends its screen, the buyer may have paid. */
export const cancelled = 'cancel';

/** The bar over the gateway's screen. */
export type TitleOptions = {
  text: string;
  textColor: string;
  textSize: string;
  textAlignment: 'left';
  backgroundColor: string;
  isShown: boolean;
  isLeftButtonShown: boolean;
  leftButtonType: 'back';
  leftButtonColor: string;
  isRightButtonShown: boolean;
  rightButtonType: 'close';
  rightButtonColor: string;
};

export interface PaymentGateway {
  /** Shows the gateway's screen until the buyer has paid or left it. Fails when it can't be shown. */
  payment(options: { userCode: string; titleOptions: TitleOptions; data: PaymentRequest }): Promise<PaymentResult>;
}

/** Loads the way to the payment gateway: the phone's plugin, and in a browser a screen of the local service. */
export const PAYMENT_GATEWAY = new InjectionToken<() => Promise<PaymentGateway>>('payment gateway', {
  providedIn: 'root',
  factory: () => async () => (onPhone() ? (await import('./phone-gateway')).phoneGateway : (await import('./browser-gateway')).browserGateway),
});
