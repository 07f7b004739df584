import { glyph } from './glyphs.js';
import { palette } from './palette.js';
import { save } from './save.js';
import { behind } from './scenes.js';
import { stage } from './stage.js';
import { fonts, guides } from './words.js';

const width = 750;
const scenes = {
  talent: {
    light: 'mint',
    seed: 9,
    performers: [{ pose: 'creator', x: 300, y: 340, size: 300 }],
    behind: behind.ringLight(width, 380),
  },
  pieces: {
    light: 'gold',
    seed: 6,
    performers: [{ pose: 'singer', x: 375, y: 344, size: 290, light: 'violet' }],
    stars: 60,
  },
};

const row = ([name, text], y, font) => {
  const lines = text.split('|');
  const first = y + 54 - (lines.length - 1) * 20;
  return `<circle cx="84" cy="${y + 44}" r="40" fill="#ece8ff"/>
    <g transform="translate(62 ${y + 22}) scale(.086)" fill="${palette.accent}">${glyph(name).replaceAll('currentColor', palette.accent)}</g>
    ${lines.map((line, i) => `<text x="150" y="${first + i * 40}" font-family="${font}" font-size="30" fill="${palette.ink}">${line}</text>`).join('')}`;
};

/** A card with a title and a few things to know; with `scene`, under a picture. */
const card = ({ title, rows, scene }, language) => {
  const top = scene ? 380 : 0;
  const height = top + 110 + rows.length * 116 + 14;
  const drawn = scene
    ? stage({ width, height: 380, floor: 0.88, ...scenes[scene] }).replace('<svg ', '<svg x="0" y="0" ')
    : '';
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">
    <rect x="1" y="1" width="${width - 2}" height="${height - 2}" rx="${scene ? 0 : 32}" fill="#fff" stroke="${palette.soft}" stroke-width="2"/>
    <text x="44" y="${top + 72}" font-family="${fonts[language]}" font-weight="700" font-size="38" fill="${palette.ink}">${title}</text>
    ${rows.map((one, i) => row(one, top + 106 + i * 116, fonts[language])).join('')}${drawn}</svg>`;
};

export const drawGuides = async () => {
  for (const { file, ...texts } of guides) {
    for (const [language, text] of Object.entries(texts)) {
      const target = `imgs/${file.replace('*', language)}`;
      const drawing = card(text, language);
      await (file.endsWith('.jpg') ? save.jpg(target, drawing) : save.png(target, drawing));
    }
  }
};
