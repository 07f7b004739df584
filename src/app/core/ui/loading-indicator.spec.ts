import type { LoadingController } from '@ionic/angular';
import { LoadingIndicator } from './loading-indicator';

/** Stands in for the framework's indicators: how many are on screen, each created a turn later. */
function stage() {
  const shown = new Set<object>();
  const create = async () => {
    await Promise.resolve();
    const indicator = {
      present: async () => shown.add(indicator),
      dismiss: async () => shown.delete(indicator),
      remove: () => undefined,
    };
    return indicator;
  };
  return { shown, loading: new LoadingIndicator({ create } as unknown as LoadingController) };
}

it('leaves one indicator after two requests, and none after one end', async () => {
  const { shown, loading } = stage();
  await Promise.all([loading.show(), loading.show()]);
  expect(shown.size).toBe(1);
  await loading.end();
  expect(shown.size).toBe(0);
});

it('never shows an indicator that was ended while it was being created', async () => {
  const { shown, loading } = stage();
  const showing = loading.show();
  await loading.end();
  await showing;
  expect(shown.size).toBe(0);
});

it('keeps nobody from what it stands for', async () => {
  vi.spyOn(console, 'warn').mockReturnValue(undefined);
  const loading = new LoadingIndicator({ create: () => Promise.reject(new Error()) } as unknown as LoadingController);
  await loading.show();
  await loading.end();
});
