import { existsSync, readFileSync } from 'node:fs';
import { save } from './save.js';

/*
 * The flags come from the package flag-icons (MIT), which nothing else needs:
 * `npm install --no-save flag-icons` before drawing them.
 */
const flags = new URL('../../node_modules/flag-icons/flags/4x3/', import.meta.url);
const countries = new URL('../../src/app/core/static/countries.ts', import.meta.url);

const otherNames = { NA2: 'NA', CS: 'RS' };
const own = {
  CY2: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 640 480"><path fill="#fff" d="M0 0h640v480H0z"/>
    <path fill="#e30a17" d="M0 56h640v52H0zM0 372h640v52H0z"/><circle cx="230" cy="240" r="84" fill="#e30a17"/>
    <circle cx="254" cy="240" r="66" fill="#fff"/><path fill="#e30a17" d="m300 240 62-20-38 52v-64l38 52z"/></svg>`,
};

export const drawFlags = async () => {
  if (!existsSync(flags)) return console.log('  left as they are: flag-icons is not installed');
  const codes = [...readFileSync(countries, 'utf8').matchAll(/^ {2}\['(\w+)',/gm)].map(([, code]) => code);
  for (const code of codes) {
    const file = `${(otherNames[code] ?? code).toLowerCase()}.svg`;
    const flag = own[code] ?? readFileSync(new URL(file, flags), 'utf8');
    await save.png(`icon/flag/${code}.png`, flag, 64);
  }
};
