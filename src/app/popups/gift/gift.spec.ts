import { TestBed } from '@angular/core/testing';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { wait } from '@app/device/wait';
import { renderPopup } from '../popup.testing';
import { GiftPopupComponent } from './gift';

const type = (field: Element | null, text: string) => {
  (field as HTMLInputElement).value = text;
  field!.dispatchEvent(new Event('input'));
};

it.each<[balance: number, amount: string, letters: number, outcome: string]>([
  [50, '50', 0, '50 SP'],
  [60_000, '50,000', 500, '50000 SP'],
  [49, '50', 0, 'SP_Amout_50'],
  [1000, '49', 0, 'SP_Amout_50'],
  [1000, '', 0, 'SP_Amout_50'],
  [50, '51', 0, 'SP_Amout_Max'],
  [60_000, '50001', 0, ''],
  [1000, '100', 501, ''],
])('with %i star pieces, "%s" and a message of %i letters: "%s"', async (balance, amount, letters, outcome) => {
  const give = vi.fn(async () => true);
  const { popup, element, toasts } = renderPopup('gift', GiftPopupComponent, { to: { nicknm: 'yuki' }, give });
  TestBed.inject(DatahelperProvider).setMySP(balance);
  type(element.querySelector('textarea'), 'a'.repeat(letters));
  type(element.querySelector('input'), amount);
  const send = () => element.querySelector('input')!.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter' }));
  send();
  const gift = give.mock.calls.length ? await popup.answered : undefined;
  expect(gift ? `${gift.spamt} SP` : toasts.join()).toBe(outcome);
  // While the popup leaves, another tap gives nothing more.
  await wait(0);
  if (gift) send();
  expect(give).toHaveBeenCalledTimes(gift ? 1 : 0);
});
