import { orderState } from '@app/core/order';
import { delivered, online, reserved } from '@app/core/shop-item';
import { stepsOf } from './store-steps';

const { reserving, booked, paid, ready, over, refunding, refunded } = orderState;

it.each<[orderstate: number, kind: number, date: string, flags: number[]]>([
  [reserving, reserved, '2027-05-17', [100]],
  [booked, reserved, '2027-05-17', []],
  [paid, delivered, '', [101]],
  [paid, reserved, '2027-05-17', [102]],
  [paid, online, '2027-05-17', [102]],
  [paid, online, '', [104]],
  [ready, delivered, '', [103]],
  [ready, reserved, '2027-05-17', [104]],
  [ready, online, '2027-05-17', [104]],
  [over, delivered, '', []],
  [refunding, online, '', [105, 106]],
  [refunded, online, '', []],
])('in state %i, the host of an item of kind %i with the date "%s" goes on with %j', (orderstate, kind, date, flags) => {
  expect(stepsOf({ orderstate, reserved: date }, kind).map(({ ask }) => ask)).toEqual(flags);
});
