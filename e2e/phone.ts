import { type Browser, type BrowserContextOptions, chromium, type LaunchOptions } from '@playwright/test';

/** A phone as most people hold it, fresh from the box. */
export const newPhone: BrowserContextOptions = {
  viewport: { width: 390, height: 844 },
  deviceScaleFactor: 2,
  hasTouch: true,
  isMobile: true,
  locale: 'en-US',
  timezoneId: 'Asia/Seoul',
};

export const launch: LaunchOptions = {
  executablePath: process.env.CHROMIUM,
  // A swipe from the edge is the app's, not the browser's.
  args: ['--overscroll-history-navigation=0', '--disable-background-networking', '--disable-component-update', '--disable-sync', '--no-first-run'],
};

export const openBrowser = () => chromium.launch(launch);

/** A page on a phone of its own, new or with `storageState` used before. */
export const openPhone = async (browser: Browser, url: string, storageState?: BrowserContextOptions['storageState']) => {
  const context = await browser.newContext({ ...newPhone, baseURL: url, storageState });
  context.setDefaultTimeout(30_000);
  return context.newPage();
};
