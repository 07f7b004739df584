import { signal } from '@angular/core';
import type { ShopItem } from '@app/core/shop-item';
import { methods } from './gateway/methods';
import { OrderForm } from './order-form';

const formOf = (item: Partial<ShopItem>, optprice = 30_000, balance = 1000) =>
  new OrderForm({ shopdata: signal({ shoptype: 1, shipfee: 0, ...item } as ShopItem), optprice, optpriceidx: 1, optnm: '' }, () => balance);

it.each<[string, number, Partial<Record<keyof OrderForm['fields'], string>>, string]>([
  ['nothing', 1, {}, 'Name_Buyer Phone_Num'],
  ['a name and a phone', 1, { realnm: 'Kim민서', phone: '01012345678' }, ''],
  ['a name with a space, but a phone with hyphens', 1, { realnm: 'Kim Min', phone: '010-1234-5678' }, 'Phone_Num'],
  ['names and phones that are too short or too long', 1, { realnm: '가', phone: '1'.repeat(16) }, 'Name_Buyer Phone_Num'],
  ['a wrong address for mails', 1, { realnm: 'Kim', phone: '01012345678', email: 'kim@' }, 'EMAIL'],
  ['no place to send it to', 2, { realnm: 'Kim', phone: '01012345678', zipcode: '1234' }, 'Zipcode Address'],
  ['all for a parcel', 2, { realnm: 'Kim', phone: '01012345678', zipcode: '04001', address: '노을빛길 12' }, ''],
  ['no day', 3, { realnm: 'Kim', phone: '01012345678' }, 'Reserve_Request'],
  ['a day without an hour', 3, { realnm: 'Kim', phone: '01012345678', reserved: '2100-05-17' }, ''],
  ['a day that is over', 3, { realnm: 'Kim', phone: '01012345678', reserved: '2020-05-17 14:00' }, 'Reserve_Request'],
])('knows what is missing of %s', (_, shoptype, texts, lacks) => {
  const form = formOf({ shoptype });
  for (const [name, text] of Object.entries(texts)) form.fields[name as keyof OrderForm['fields']].value.set(text);
  expect(form.missing().join(' ')).toBe(`${lacks} Pay_Select`.trim());
  form.method.set(methods[0]);
  expect(form.missing().join(' ')).toBe(lacks);
});

it('takes a day until it is over, also the 31st', () => {
  vi.setSystemTime('2027-01-31T03:00:00Z');
  const { fields } = formOf({ shoptype: 3 });
  fields.reserved.value.set('2027-01-31 14:00');
  expect(fields.reserved.valid()).toBe(true);
});

it('follows the price, the fee and the balance while the buyer fills it in', () => {
  const [item, balance] = [signal({ shipfee: 3000, priceopt: [[2, 'S', 30_000]] } as unknown as ShopItem), signal(1000)];
  const form = new OrderForm({ shopdata: item, optprice: 30_000, optpriceidx: 2, optnm: 'S' }, balance);
  form.typed.value.set('300');
  form.applyDiscount();
  balance.set(50);
  expect([form.spamt(), form.pgcost()]).toEqual([50, 32_500]);
  item.update((now) => ({ ...now, shipfee: 4000, priceopt: [[1, 'M', 9000], [2, 'S', 40_000]] }));
  expect(form.pgcost()).toBe(43_500);
});

/** What is typed one after the other, and the total and the answers then. */
it.each<[string, number, number, number, string[], number, number, string]>([
  ['nothing', 30_000, 3000, 1000, [], 300, 33_000, ''],
  ['all that is possible', 30_000, 3000, 1000, ['300'], 300, 30_000, 'SP1toKRW10_Done'],
  ['more, and then none', 30_000, 3000, 1000, ['200', '301', '0', ''], 300, 31_000, 'SP1toKRW10_Done Discount_Max_Err Discount_Err2 Discount_Err2'],
  ['another number', 30_000, 0, 1000, ['200', '100'], 300, 29_000, 'SP1toKRW10_Done SP1toKRW10_Done'],
  ['a part of one', 15_050, 1, 1000, ['151', '1.5', '150'], 150.5, 13_550, 'Discount_Max_Err Discount_Err2 SP1toKRW10_Done'],
  ['more than there are', 30_000, 0, 0, ['1'], 0, 30_000, 'Discount_Max_Err'],
  ['what would make it cheaper than the gateway takes', 100, 0, 5, ['1'], 1, 100, 'SP1toKRW10_Done'],
  ['nothing, and it is cheaper already', 50, 0, 0, [], 0, 100, ''],
])('takes off for star pieces: %s', (_, price, shipfee, balance, typed, most, total, answers) => {
  const form = formOf({ shipfee }, price, balance);
  const said = typed.map((text) => {
    form.typed.value.set(text);
    return form.applyDiscount();
  });
  expect([form.discountmax(), form.pgcost(), said.join(' ')]).toEqual([most, total, answers]);
});
