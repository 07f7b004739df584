import { describe, expect, it, vi } from 'vitest';
import { CallFailure } from '@app/core/api/calls';
import { LoadChain } from './load-chain';

const chainOf = (...names: string[]) => {
  const steps = Object.fromEntries(names.map((name) => [name, vi.fn(async () => undefined as unknown)]));
  const order: string[] = [];
  names.forEach((name) => steps[name].mockImplementation(async () => void order.push(name)));
  return { steps, order, chain: new LoadChain(steps) };
};

describe('a load chain', () => {
  it('ends at a failure, and goes on from there', async () => {
    const { steps, order, chain } = chainOf('banners', 'people', 'auditions');
    steps['people'].mockRejectedValueOnce(new Error('no network'));
    await chain.start();
    expect([order, chain.failed(), chain.running()]).toEqual([['banners'], 'people', false]);
    await chain.retry();
    expect([order, chain.failed()]).toEqual([['banners', 'people', 'auditions'], undefined]);
  });

  it('leaves a failure to its retry row where nothing stands yet, and to the channel where older rows do', async () => {
    const { steps, chain } = chainOf('banners', 'people');
    const failure = async (step: string) => {
      const lost = new CallFailure('transport');
      steps[step].mockImplementationOnce(async () => {
        await Promise.resolve();
        throw lost;
      });
      await chain.start();
      return lost.teller;
    };
    expect([await failure('people'), await failure('banners')]).toEqual(['page', 'channel']);
  });

  it('refreshes what is named and what has never come through', async () => {
    const { steps, order, chain } = chainOf('session', 'banners', 'notices', 'people');
    steps['notices'].mockRejectedValueOnce(new Error('no network'));
    await chain.start();
    await chain.refresh('banners');
    expect(order).toEqual(['session', 'banners', 'banners', 'notices', 'people']);
    await chain.refresh('banners');
    expect(order.slice(5)).toEqual(['banners']);
  });

  it('leaves nothing out before the step from which it starts again', async () => {
    const { steps, order, chain } = chainOf('session', 'banners', 'people');
    steps['session'].mockRejectedValueOnce(new Error('no network'));
    await chain.start();
    await chain.start('banners');
    await chain.start('banners');
    expect(order).toEqual(['session', 'banners', 'people', 'banners', 'people']);
  });

  it('waits for the load of an older run, which then ends', async () => {
    const { steps, order, chain } = chainOf('banners', 'people');
    let arrive!: () => void;
    steps['banners'].mockImplementationOnce(() => new Promise((resolve) => (arrive = () => resolve(order.push('late')))));
    const older = chain.start();
    await vi.waitFor(() => expect(steps['banners']).toHaveBeenCalled());
    const newer = chain.start();
    arrive();
    await Promise.all([older, newer]);
    expect(order).toEqual(['late', 'banners', 'people']);
  });
});
