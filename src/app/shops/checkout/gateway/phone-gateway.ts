import { registerPlugin } from '@capacitor/core';
import type { PaymentGateway } from './gateway';

/** The gateway's native part, by the name under which the phone's projects register it. */
const plugin = registerPlugin<PaymentGateway>('Payment');

/** A plugin itself answers to every name, also to `then`, and can't be handed over by a promise. */
export const phoneGateway: PaymentGateway = { payment: (options) => plugin.payment(options) };
