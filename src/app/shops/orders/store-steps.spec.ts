import { stepsOf } from './store-steps';

const [online, delivered, reserved] = [1, 2, 3];

it.each<[orderstate: number, kind: number, date: string, flags: number[]]>([
  [2, reserved, '2027-05-17', [100]],
  [3, reserved, '2027-05-17', []],
  [5, delivered, '', [101]],
  [5, reserved, '2027-05-17', [102]],
  [5, online, '2027-05-17', [102]],
  [5, online, '', [104]],
  [6, delivered, '', [103]],
  [6, reserved, '2027-05-17', [104]],
  [6, online, '2027-05-17', [104]],
  [7, delivered, '', []],
  [8, online, '', [105, 106]],
  [10, online, '', []],
])('in state %i, the host of an item of kind %i with the date "%s" goes on with %j', (orderstate, kind, date, flags) => {
  expect(stepsOf({ orderstate, reserved: date }, kind).map(({ ask }) => ask)).toEqual(flags);
});
