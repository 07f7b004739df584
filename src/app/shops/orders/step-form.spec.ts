import { type OrderFlag, type OrderInHand, orderSteps } from '@app/core/ui/popup-kinds';
import { StepForm } from './step-form';

const [online, delivered, reserved] = [1, 2, 3].map((shoptype) => ({ buyidx: 1, shoptype }));
const date = '2027-05-17 14:00';

it.each<[flag: OrderFlag, order: OrderInHand, written: { msg?: string; carrier?: string }, answer: string | undefined]>([
  // A parcel needs a number, and leaves with a carrier.
  [orderSteps.sendParcel, delivered, { msg: '6810' }, undefined],
  [orderSteps.sendParcel, delivered, { msg: '6810', carrier: '05' }, '6810/05'],
  [orderSteps.sendParcel, delivered, { msg: 'AB/6810', carrier: '05' }, 'AB/6810/05'],
  [orderSteps.parcelArrived, { ...delivered, shipnum: '6810/04' }, {}, '6810/04'],
  [orderSteps.parcelArrived, { ...delivered, shipnum: '6810/99' }, {}, '6810/99'],
  [orderSteps.parcelArrived, { ...delivered, shipnum: '6810/99' }, { msg: '6811', carrier: '05' }, '6811/05'],
  // Dates stay as they are unless the host chooses another one. An accepted one isn't asked for again.
  [orderSteps.acceptBooking, { ...reserved, reserved: date }, {}, date],
  [orderSteps.acceptBooking, reserved, {}, ''],
  [orderSteps.confirmDate, reserved, {}, undefined],
  [orderSteps.confirmDate, { ...reserved, reserved: date }, {}, date],
  [orderSteps.dateOver, { ...online, reserved: date }, {}, date],
  [orderSteps.dateOver, online, {}, ''],
  [orderSteps.refuseRefund, { ...delivered, shipnum: '6810/04', refundcmt: 'Too small' }, {}, 'Too small'],
  // Buyers don't know the kind, and always say why.
  [orderSteps.cancelOrder, { buyidx: 1 }, {}, undefined],
  [orderSteps.askAgain, { buyidx: 1, refundcmt: 'No' }, { msg: 'a'.repeat(500) }, 'a'.repeat(500)],
  [orderSteps.askAgain, { buyidx: 1, refundcmt: 'No' }, { msg: 'a'.repeat(501) }, undefined],
])('step %i of %j with %j', (flag, order, { msg, carrier }, answer) => {
  const form = new StepForm(flag, order);
  if (msg !== undefined) form.msg.value.set(msg);
  if (carrier) form.carrier.value.set(carrier);
  expect(form.complete() ? form.answer() : undefined).toBe(answer);
});
