import type { CDPSession, Page } from '@playwright/test';

declare global {
  interface Window {
    /** How long each task was that kept the page busy. */
    tasks: number[];
    /** When each frame was drawn since the last scrolling began. */
    frames60: number[];
    /** In how many frames an empty strip showed, each time that the page looked. */
    gaping: number[];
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

/** What the browser notes of a frame. One with a partial update has come, but without what is new in the page. */
type FrameEvent = { name: string; args: { hasPartialUpdate?: boolean } };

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

/** Pixels in a second. */
const speed = 1500;

const scroll = ({ tools }: SlowPhone, pixels: number) =>
  tools.send('Input.synthesizeScrollGesture', { x: 195, y: 600, yDistance: -pixels, speed, gestureSourceType: 'mouse' });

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
export const droppedFrames = (slow: SlowPhone, pixels: number) => droppedFramesWhile(slow, () => scroll(slow, pixels));

/**
 * How many frames in a hundred look wrong while a list scrolls on that makes its rows as they come near. The browser moves it
 * without the page, so nobody sees a page that is late: only frames that the screen never got, and those with an empty strip
 * where the page was too late with a row.
 */
export const flawedFrames = async (slow: SlowPhone, pixels: number, { list, row }: { list: string; row: string }) => {
  const { page } = slow;
  const browser = page.context().browser()!;
  await page.evaluate(([list, row, step]) => {
    const all = document.querySelector(list)!;
    const screen = all.closest('ion-content')!.getBoundingClientRect();
    /** What a list may leave free at its ends. */
    const margin = 32;
    const gaping: number[] = (window.gaping = []);
    let before = 0;
    const look = (now: number) => {
      const rows = [...all.querySelectorAll(row)].filter((one) => one.checkVisibility({ visibilityProperty: true }));
      const [whole, first, last] = [all, rows[0], rows.at(-1)!].map((one) => one.getBoundingClientRect());
      const [above, below] = [first.top - Math.max(screen.top, whole.top), Math.min(screen.bottom, whole.bottom) - last.bottom];
      const strip = Math.max(above - margin, below - margin, 0);
      // It has grown in each of the frames that went by since the page looked.
      gaping.push(Math.min(Math.ceil(strip / step), Math.round((60 * (now - before)) / 1000)));
      before = now;
      if (gaping === window.gaping) requestAnimationFrame(look);
    };
    requestAnimationFrame(look);
  }, [list, row, speed / 60] as const);
  await browser.startTracing(page, { categories: ['disabled-by-default-devtools.timeline.frame'] });
  await scroll(slow, pixels);
  const gaping = await page.evaluate(() => window.gaping.reduce((sum, frames) => sum + frames, 0));
  const { traceEvents } = JSON.parse((await browser.stopTracing()).toString()) as { traceEvents: FrameEvent[] };
  const missing = traceEvents.filter(({ name, args }) => name === 'DroppedFrame' && !args.hasPartialUpdate).length;
  return Math.round((100 * (missing + gaping)) / ((60 * Math.abs(pixels)) / speed));
};
