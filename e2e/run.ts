import { type Journey, journeys, openBrowser, openPhone } from './journey';
import { openService } from './service';
import './community.journey';
import './home.journey';
import './media.journey';
import './phone.journey';
import './popups.journey';
import './search.journey';
import './sign-in.journey';
import './sign-up.journey';
import './start-up.journey';
import './story-editor.journey';

/*
 * Walks every journey in a real browser, against a service of their own with fresh data. JOURNEY=word chooses those
 * whose names contain the word. One that fails leaves a picture in test-results and is walked once more at the end,
 * alone: a busy machine is no fault of the app.
 */
const { url, close } = await openService();
const browser = await openBrowser();
// What a journey still waits for when it has failed elsewhere.
process.on('unhandledRejection', () => undefined);

/** Whether the journey came to its end. */
const walk = async ({ name, walk, language }: Journey) => {
  const phone = await openPhone(browser, url, language);
  const started = Date.now();
  try {
    await walk(phone);
    console.log(`✓ ${name} (${Date.now() - started} ms)`);
    return true;
  } catch (error) {
    const picture = `test-results/${name.replace(/\W+/g, '-')}.png`;
    await phone.page.screenshot({ path: picture }).catch(() => undefined);
    console.error(`✗ ${name}\n${(error as Error).stack}\n  ${picture}`);
    return false;
  } finally {
    await phone.context.close();
  }
};

const chosen = journeys.filter(({ name }) => name.includes(process.env.JOURNEY ?? ''));
const waiting = [...chosen];
const again: Journey[] = [];
const walker = async () => {
  for (let next = waiting.shift(); next; next = waiting.shift()) if (!(await walk(next))) again.push(next);
};
await Promise.all([walker(), walker(), walker(), walker()]);

let failed = 0;
for (const journey of again) if (!(await walk(journey))) failed++;

await browser.close();
await close();
console.log(`${chosen.length - failed} of ${chosen.length} journeys walked`);
process.exit(failed ? 1 : 0);
