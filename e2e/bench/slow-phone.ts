import type { CDPSession, Page } from '@playwright/test';

declare global {
  interface Window {
    /** How long each task was that kept the page busy. */
    tasks: number[];
    /** When each frame was drawn since the last scrolling began. */
    frames60: number[];
  }
}

export type SlowPhone = {
  page: Page;
  tools: CDPSession;
  /** Bytes that have arrived. */
  received: { data: number; pictures: number };
  /** Opens the app, and answers after how many milliseconds the first such picture shows. */
  firstSight: (picture: string) => Promise<number>;
};

const media = ['Image', 'Media'];

/** Makes a phone slow, and empties its cache. It counts what arrives and notes the tasks that keep it busy. */
export const slowDown = async (page: Page): Promise<SlowPhone> => {
  const tools = await page.context().newCDPSession(page);
  await tools.send('Network.enable');
  await tools.send('Network.setCacheDisabled', { cacheDisabled: true });
  await tools.send('Network.emulateNetworkConditions', {
    offline: false, latency: 60, downloadThroughput: 1_100_000, uploadThroughput: 1_100_000,
  });
  await tools.send('Emulation.setCPUThrottlingRate', { rate: 4 });

  const received = { data: 0, pictures: 0 };
  const kinds = new Map<string, string>();
  tools.on('Network.responseReceived', ({ requestId, type }) => kinds.set(requestId, type));
  tools.on('Network.dataReceived', ({ requestId, encodedDataLength }) => {
    received[media.includes(kinds.get(requestId) ?? '') ? 'pictures' : 'data'] += encodedDataLength;
  });
  await page.addInitScript(() => {
    window.tasks = [];
    new PerformanceObserver((list) => window.tasks.push(...list.getEntries().map((task) => task.duration))).observe({
      type: 'longtask',
      buffered: true,
    });
  });
  const firstSight = async (picture: string) => {
    await page.goto('/', { waitUntil: 'commit' });
    const shown = await page.waitForFunction((selector) => {
      const first = document.querySelector<HTMLImageElement>(selector);
      return first?.complete && first.naturalWidth > 1 && performance.now();
    }, picture);
    return Math.round(Number(await shown.jsonValue()));
  };
  return { page, tools, received, firstSight };
};

export const longestTask = ({ page }: SlowPhone) => page.evaluate(() => Math.round(Math.max(0, ...window.tasks)));

/** What lives in the page's memory after everything that nobody needs has been thrown away, in MB. */
export const memory = async ({ tools }: SlowPhone) => {
  await tools.send('HeapProfiler.collectGarbage');
  await tools.send('Performance.enable');
  const { metrics } = await tools.send('Performance.getMetrics');
  return Math.round(metrics.find(({ name }) => name === 'JSHeapUsedSize')!.value / 1e6);
};

/** How many frames in a hundred come too late while something moves. */
export const droppedFramesWhile = async ({ page }: SlowPhone, moving: () => Promise<unknown>) => {
  await page.evaluate(() => {
    const frames: number[] = (window.frames60 = []);
    const note = (time: number) => void (frames === window.frames60 && frames.push(time) && requestAnimationFrame(note));
    requestAnimationFrame(note);
  });
  await moving();
  return page.evaluate(() => {
    const frame = 1000 / 60;
    const gaps = window.frames60.slice(1).map((time, k) => Math.round((time - window.frames60[k]) / frame));
    const all = gaps.reduce((sum, gap) => sum + gap, 0);
    return Math.round((100 * (all - gaps.length)) / all);
  });
};

/** The same while a list scrolls on, so many pixels. */
export const droppedFrames = (slow: SlowPhone, pixels: number) =>
  droppedFramesWhile(slow, () =>
    slow.tools.send('Input.synthesizeScrollGesture', { x: 195, y: 600, yDistance: -pixels, speed: 1500, gestureSourceType: 'mouse' }),
  );
