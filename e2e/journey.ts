import { type Browser, type BrowserContext, type BrowserContextOptions, chromium, type Page } from 'playwright-core';

/** A phone-sized page of a new person, in one of the interface languages. */
export type Phone = {
  page: Page;
  context: BrowserContext;
  /** Where the running app is. */
  url: string;
};

export type Journey = { name: string; walk: (phone: Phone) => Promise<void>; language: string };

export const journeys: Journey[] = [];

/** A person's way through the running app. Each begins with an empty phone. */
export const journey = (name: string, walk: Journey['walk'], language = 'en-US') => {
  journeys.push({ name, walk, language });
};

/** A new person's phone, or with `storageState` one that has been used before. */
export const openPhone = async (
  browser: Browser, url: string, language = 'en-US', storageState?: BrowserContextOptions['storageState'],
): Promise<Phone> => {
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    deviceScaleFactor: 2,
    hasTouch: true,
    isMobile: true,
    locale: language,
    timezoneId: 'Asia/Seoul',
    baseURL: url,
    storageState,
  });
  context.setDefaultTimeout(30_000);
  return { page: await context.newPage(), context, url };
};

export const openBrowser = () =>
  chromium.launch({
    executablePath: process.env.CHROMIUM,
    args: ['--disable-background-networking', '--disable-component-update', '--disable-sync', '--no-first-run'],
  });
