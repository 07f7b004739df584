import { openBrowser } from '../phone';
import { openService } from '../service';
import { home } from './home';
import type { Measurement, Row } from './measurement';
import { stories } from './stories';

const measurements: Measurement[] = [home, stories];

const line = ([what, value, unit, aim]: Row) => {
  const aims = aim === undefined ? '' : `${value <= aim ? '✓' : '✗'} aim ${aim}`;
  return `${what.padEnd(44)}${value.toLocaleString('en').padStart(8)} ${unit.padEnd(6)}${aims}`;
};

const browser = await openBrowser();
for (const measure of measurements) {
  const { url, close } = await openService('--crowd', String(measure.crowd ?? 0));
  try {
    console.log((await measure(browser, url)).map(line).join('\n'));
  } finally {
    await close();
  }
}
await browser.close();
