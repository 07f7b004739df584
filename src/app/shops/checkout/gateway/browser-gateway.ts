import { askService } from '@app/hosted/local-service';
import type { PaymentGateway, PaymentResult, TitleOptions } from './gateway';

const make = <K extends keyof HTMLElementTagNameMap>(name: K, style: string, parts: readonly (Node | string)[] = []) => {
  const element = document.createElement(name);
  element.style.cssText = style;
  element.append(...parts);
  return element;
};

const topBar = ({ text, textColor, textSize, backgroundColor, leftButtonColor, rightButtonColor }: TitleOptions, close: () => void) => {
  const button = (sign: string, name: string, colour: string) => {
    const made = make('button', `width: 48px; height: 48px; font-size: 20px; color: ${colour}`, [sign]);
    made.ariaLabel = name;
    made.onclick = close;
    return made;
  };
  const title = make('strong', `flex: 1; font-size: ${textSize}px; color: ${textColor}`, [text]);
  const parts = [button('‹', 'Back', leftButtonColor), title, button('✕', 'Close', rightButtonColor)];
  return make('header', `display: flex; align-items: center; background: ${backgroundColor}`, parts);
};

/** The gateway's screen in a browser, above everything else: the local service plays the gateway in it. */
export const browserGateway: PaymentGateway = {
  payment: async ({ titleOptions, data }) => {
    await askService('payment', data);
    return new Promise<PaymentResult>((resolve) => {
      const hear = ({ source, data: result }: MessageEvent<PaymentResult>) => source === frame.contentWindow && end(result);
      const end = (result: PaymentResult) => {
        removeEventListener('message', hear);
        screen.remove();
        resolve(result);
      };
      const leave = () => end({ merchant_uid: data.merchant_uid, imp_success: false, error_msg: 'The buyer has closed the screen' });
      const frame = make('iframe', 'flex: 1; border: 0');
      frame.src = `/service/payment/${data.merchant_uid}`;
      const look = 'position: fixed; inset: 0; display: flex; flex-direction: column; width: 100%; max-width: none; height: 100%; max-height: none; padding: 0; border: 0';
      const screen = make('dialog', look, [topBar(titleOptions, leave), frame]);
      screen.oncancel = leave;
      addEventListener('message', hear);
      document.body.append(screen);
      screen.showModal();
    });
  },
};
