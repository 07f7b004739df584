import { present } from './toast-place';

it('never shows a toast that is over before the screen stands still', async () => {
  const toast = Object.assign(document.createElement('ion-toast'), { present: vi.fn() });
  document.body.append(toast);
  const over = new AbortController();
  const shown = present(toast, 'bottom', over.signal);
  over.abort();
  await shown;
  expect(toast.present).not.toHaveBeenCalled();
  expect(toast.isConnected).toBe(false);
});
