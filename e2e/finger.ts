import { expect, type Locator, type Page } from '@playwright/test';

type Place = [x: number, y: number];

/** A finger moves over the screen; fewer steps make it faster. */
export const drag = async (page: Page, from: Place, to: Place, steps = 10) => {
  const finger = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...places: Place[]) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints: places.map(([x, y]) => ({ x, y })) });
  await touch('touchStart', from);
  for (let k = 1; k <= steps; k++) {
    const part = k / steps;
    await touch('touchMove', [from[0] + (to[0] - from[0]) * part, from[1] + (to[1] - from[1]) * part]);
    await page.waitForTimeout(16);
  }
  await touch('touchEnd');
  await finger.detach();
};

/** Two quick taps. For the page they are a tenth of a second apart, however late a busy machine sends the second one. */
export const tapTwice = async (page: Page, [x, y]: Place) => {
  const finger = await page.context().newCDPSession(page);
  const began = Date.now() / 1000;
  for (const timestamp of [began, began + 0.1]) {
    await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x, y }], timestamp });
    await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp });
    await page.waitForTimeout(100);
  }
  await finger.detach();
};

/** The finger that leads a viewer on to the next entry, or back to the one before. */
export const swipeOn = (page: Page, steps = 4) => drag(page, [195, 600], [195, 300], steps);
export const swipeBack = (page: Page) => drag(page, [195, 300], [195, 600], 4);

/**
 * A finger taps a field, and its keyboard writes there in place of what stood there: `fill()` would focus by script, and
 * never miss a dead field. While a popup still closes, a tap is lost on the field under it, and people tap again.
 */
export const writeIn = async (field: Locator, words: string) => {
  await expect(async () => {
    await field.tap();
    await expect(field).toBeFocused({ timeout: 1000 });
  }).toPass({ timeout: 15_000 });
  const { keyboard } = field.page();
  if (await field.inputValue()) await keyboard.press('ControlOrMeta+A');
  await keyboard.type(words);
};

/** Presses "Retry". What has failed out of sight tries by itself as it comes into sight, and may be there before the finger is. */
export const tryAgain = (retry: Locator) => Promise.race([retry.click(), retry.waitFor({ state: 'detached' })]);
