import { orderState } from '@app/core/order';
import { delivered, online, reserved } from '@app/core/shop-item';
import { type OrderFlag, orderSteps } from '@app/core/ui/popup-kinds';
import { stepsOf } from './store-steps';

const { reserving, booked, paid, ready, over, refunding, refundRefused, refunded } = orderState;
const { acceptBooking, sendParcel, confirmDate, parcelArrived, dateOver, refuseRefund, refund } = orderSteps;

it.each<[orderstate: number, kind: number, date: string, steps: [ask: OrderFlag, to: number][]]>([
  [reserving, reserved, '2027-05-17', [[acceptBooking, booked]]],
  [booked, reserved, '2027-05-17', []],
  [paid, delivered, '', [[sendParcel, ready]]],
  [paid, reserved, '2027-05-17', [[confirmDate, ready]]],
  [paid, online, '2027-05-17', [[confirmDate, ready]]],
  [paid, online, '', [[dateOver, over]]],
  [ready, delivered, '', [[parcelArrived, over]]],
  [ready, reserved, '2027-05-17', [[dateOver, over]]],
  [ready, online, '2027-05-17', [[dateOver, over]]],
  [over, delivered, '', []],
  [refunding, online, '', [[refuseRefund, refundRefused], [refund, refunded]]],
  [refunded, online, '', []],
])('in state %i, the host of an item of kind %i with the date "%s" goes on with %j', (orderstate, kind, date, steps) => {
  expect(stepsOf({ orderstate, reserved: date }, kind).map(({ ask, to }) => [ask, to])).toEqual(steps);
});
