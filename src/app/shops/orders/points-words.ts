import { applicationState } from '@app/core/order';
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

export const starPieces = (amount: number) => `${Number(amount).toLocaleString()}\u00a0SP`;
