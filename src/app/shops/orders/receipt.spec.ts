import { renderPopup } from '@app/popups/popup.testing';
import { PaymentModalComponent } from './receipt';

const order = { title: 'One lesson', realnm: 'Bora', phone: '0102', zipcode: '04001', address: 'Seoul', reserved: '2027-05-17 14:00', pgidx: 'T-ABC1' };

it.each([
  [1, order, ['구매자 이름', 'Phone number', '예약 확정 일자']],
  [1, { ...order, reserved: '' }, ['구매자 이름', 'Phone number']],
  [2, order, ['구매자 이름', 'Phone number', '우편번호', 'Address']],
  [3, order, ['구매자 이름', 'Phone number', '예약 확정 일자']],
  [0, order, []],
])('the receipt of an item of kind %i has its lines', (payment_flag, payment_data, lines) => {
  expect(renderPopup('receipt', PaymentModalComponent, { payment_flag, payment_data }).texts('dt')).toEqual(lines);
});
