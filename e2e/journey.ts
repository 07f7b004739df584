import { type BrowserContextOptions, type Page, test } from '@playwright/test';
import { newPhone } from './phone';
import { openService } from './service';

type Service = Awaited<ReturnType<typeof openService>>;

/**
 * A person's way through the running app. Each begins with an empty phone and a service of its own, so whatever it
 * changes is gone for the next one, and for its own second try. `received` waits for a mail or a text message, and
 * `anotherPhone` is for somebody else whom the journey meets.
 */
export const journey = test.extend<{
  service: Service;
  received: Service['received'];
  anotherPhone: (options?: BrowserContextOptions) => Promise<Page>;
}>({
  service: async ({}, use) => {
    const service = await openService('--review', '1');
    await use(service);
    await service.close();
  },
  baseURL: ({ service }, use) => use(service.url),
  received: ({ service }, use) => use(service.received),
  anotherPhone: async ({ browser, baseURL }, use) => {
    const phones: Page[] = [];
    await use(async (options) => {
      const context = await browser.newContext({ ...newPhone, baseURL, ...options });
      phones.push(await context.newPage());
      return phones.at(-1)!;
    });
    await Promise.all(phones.map((phone) => phone.context().close()));
  },
  page: async ({ page }, use) => {
    await use(page);
    // Commands that are still held back don't matter any more.
    await page.unrouteAll({ behavior: 'ignoreErrors' });
  },
});

export { expect } from '@playwright/test';
