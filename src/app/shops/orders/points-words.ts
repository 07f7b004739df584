import { applicationState } from '@app/core/order';
import { AppAssets } from '@app/core/static/app-assets';
import type { Fact } from './facts';
import type { OrderView } from './order-card';

const { applied, confirmed, used, cancelling, cancelled } = applicationState;

const states: Record<number, OrderView['state']> = {
  [applied]: { text: 'Order_State_2', tone: 'open' },
  [confirmed]: { text: 'Order_State_3', tone: 'open' },
  [used]: { text: 'Order_State_4', tone: 'over' },
  [cancelling]: { text: 'Order_State_5', tone: 'asks' },
  [cancelled]: { text: 'Order_State_6', tone: 'over' },
};

export const pointsState = (orderstate: number) => states[orderstate];

/** The price of an application. */
export const priceLine = (price: number): Fact => ({ name: 'Opt_Price', value: `${Number(price).toLocaleString()}\u00a0SP`, icon: AppAssets.sp_icon });
