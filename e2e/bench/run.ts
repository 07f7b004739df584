import { openBrowser } from '../phone';
import { openService } from '../service';
import { fans } from './fans';
import { home } from './home';
import type { Measurement, Row } from './measurement';
import { profile } from './profile';
import { stories } from './stories';
import { talks } from './talks';
import { viewer } from './viewer';

const all: Record<string, Measurement> = { home, stories, viewer, fans, profile, talks };
const chosen = process.argv.slice(2);
const unknown = chosen.filter((name) => !(name in all));
if (unknown.length) {
  console.error(`Nothing called "${unknown.join(' ')}" is measured. There are ${Object.keys(all).join(', ')}.`);
  process.exit(1);
}
const measurements = Object.keys(all).filter((name) => !chosen.length || chosen.includes(name)).map((name) => all[name]);

const times = ({ value, plain }: Row) => value / (plain || 1);

const reached = (row: Row) => {
  const { value, plain = 0, aim } = row;
  if (!aim) return true;
  if ('times' in aim) return times(row) <= aim.times;
  return 'above' in aim ? value - plain <= aim.above : value <= aim.value;
};

const compared = (row: Row) => {
  if (row.plain === undefined) return '';
  return row.unit === 'ms' ? `${times(row).toFixed(2)} × plain (${row.plain})` : `plain ${row.plain}`;
};

const aimed = ({ aim }: Row) => {
  if (!aim) return '';
  if ('times' in aim) return `aim ${aim.times} ×`;
  return 'above' in aim ? `aim ${aim.above} above` : `aim ${aim.value}`;
};

const line = (row: Row) => {
  const { what, value, unit, aim } = row;
  const mark = aim ? (reached(row) ? '✓' : '✗') : ' ';
  return `${mark} ${what.padEnd(42)}${value.toLocaleString('en').padStart(7)} ${unit.padEnd(4)}${compared(row).padEnd(22)}${aimed(row)}`;
};

const browser = await openBrowser();
const plain = await openService('--site', '.cache/plain');
const rows: Row[] = [];
for (const measure of measurements) {
  const { url, close } = await openService('--crowd', String(measure.crowd ?? 0));
  try {
    const measured = await measure(browser, url, plain.url);
    console.log(measured.map(line).join('\n'));
    rows.push(...measured);
  } finally {
    await close();
  }
}
await plain.close();
await browser.close();

const missed = rows.filter((row) => !reached(row)).length;
if (missed) console.error(`${missed} aims missed`);
process.exit(missed ? 1 : 0);
