import { losses } from '@app/core/ui/popup-kinds';
import { renderPopup } from '../popup.testing';
import { RandomNumberComponent } from './random-number';

it.each<[typed: (shown: number) => number, pass: boolean | undefined]>([
  [(shown) => shown, true],
  [(shown) => (shown === 1000 ? 1001 : 1000), false],
  [() => 999, undefined],
  [() => 10_000, undefined],
])('asks for the number that it shows (%#)', async (typed, pass) => {
  const { popup, element, texts } = renderPopup('randomNumber', RandomNumberComponent, { rn_flag: losses.audition, rn_data: 42, rn_retry: false });
  const field = element.querySelector('input')!;
  field.value = String(typed(Number(texts('strong')[0])));
  field.dispatchEvent(new Event('input'));
  field.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter' }));
  const answer = await Promise.race([popup.answered, new Promise((done) => setTimeout(done))]);
  expect(answer).toEqual(pass === undefined ? undefined : { rn_flag: losses.audition, rn_data: 42, pass });
});
