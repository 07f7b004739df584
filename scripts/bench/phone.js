import { chromium } from 'playwright-core';
import { browser as findBrowser } from '../browser.js';

export const openBrowser = async () =>
  chromium.launch({
    executablePath: await findBrowser(),
    args: ['--disable-background-networking', '--disable-component-update', '--disable-sync', '--no-first-run'],
  });

/** A phone-sized browser of its own, as fast as this machine. */
export const openContext = (browser, state) =>
  browser.newContext({
    viewport: { width: 390, height: 844 },
    deviceScaleFactor: 2,
    hasTouch: true,
    isMobile: true,
    locale: 'en-US',
    timezoneId: 'Asia/Seoul',
    storageState: state,
  });

/** Someone new looks around without an account, and sends the invitation of the day away. */
export const enterAsGuest = async (page, url) => {
  await page.goto(url);
  await page.getByRole('button', { name: 'Skip' }).click();
  await page.getByText('Browse Zelvoria').click();
  await page.getByText('Do not open for a day').click();
};

const media = ['Image', 'Media'];

/** A page on a slow phone with an empty cache. It counts what arrives and notes the tasks that keep it busy. */
export const openSlowPage = async (context) => {
  const page = await context.newPage();
  const phone = await context.newCDPSession(page);
  await phone.send('Network.enable');
  await phone.send('Network.setCacheDisabled', { cacheDisabled: true });
  await phone.send('Network.emulateNetworkConditions', {
    offline: false, latency: 60, downloadThroughput: 1_100_000, uploadThroughput: 1_100_000,
  });
  await phone.send('Emulation.setCPUThrottlingRate', { rate: 4 });

  const received = { data: 0, pictures: 0 };
  const kinds = new Map();
  phone.on('Network.responseReceived', ({ requestId, type }) => kinds.set(requestId, type));
  phone.on('Network.dataReceived', ({ requestId, encodedDataLength }) => {
    received[media.includes(kinds.get(requestId)) ? 'pictures' : 'data'] += encodedDataLength;
  });
  await page.addInitScript(() => {
    window.tasks = [];
    new PerformanceObserver((list) => window.tasks.push(...list.getEntries().map((task) => task.duration))).observe({
      type: 'longtask',
      buffered: true,
    });
  });
  return { page, phone, received };
};

export const longestTask = (page) => page.evaluate(() => Math.round(Math.max(0, ...window.tasks)));

/** What lives in the page's memory after everything that nobody needs has been thrown away, in MB. */
export const memory = async (phone) => {
  await phone.send('HeapProfiler.collectGarbage');
  await phone.send('Performance.enable');
  const { metrics } = await phone.send('Performance.getMetrics');
  return Math.round(metrics.find(({ name }) => name === 'JSHeapUsedSize').value / 1e6);
};

/** Scrolls on, so many pixels, and answers how many frames came too late in a hundred. */
export const droppedFrames = async (page, phone, pixels) => {
  await page.evaluate(() => {
    const frames = (window.frames60 = []);
    const note = (time) => frames === window.frames60 && frames.push(time) && requestAnimationFrame(note);
    requestAnimationFrame(note);
  });
  await phone.send('Input.synthesizeScrollGesture', { x: 195, y: 600, yDistance: -pixels, speed: 1500, gestureSourceType: 'mouse' });
  return page.evaluate(() => {
    const frame = 1000 / 60;
    const gaps = window.frames60.slice(1).map((time, k) => Math.round((time - window.frames60[k]) / frame));
    const all = gaps.reduce((sum, gap) => sum + gap, 0);
    return Math.round((100 * (all - gaps.length)) / all);
  });
};
