import { methods } from './methods';
import { paymentRequest } from './request';

const item = { title: '오디션 곡 1:1 보컬 레슨', title_en: 'One-to-one lesson', category: 1 };
const [card, kakaoPay] = methods;
const buyer = { realnm: 'Kim', phone: '01012345678', email: '' };

it.each([
  ['a name of 16 characters', { title: '가'.repeat(16) }, 'ko', card, '가'.repeat(16), 'danal_tpay'],
  ['a longer one', { title: '가'.repeat(17) }, 'ko', card, '가'.repeat(16), 'danal_tpay'],
  ['another language', {}, 'es', kakaoPay, 'One-to-one lesso', 'kakaopay.local-lessons'],
  ['no English name', { title_en: '', category: 3 }, 'en', kakaoPay, 'Zelvoria Store Product', 'kakaopay.local'],
] as const)('tells the gateway what is paid and with whom: %s', (_, changes, language, method, name, pg) => {
  expect(paymentRequest({ ...item, ...changes }, language, method, buyer, 'T-ABC1', 100)).toMatchObject({ name, pg, pay_method: 'card', amount: 100 });
});
