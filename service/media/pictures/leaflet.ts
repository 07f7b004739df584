import { random, seedOf } from '../../demo/random';
import { offers } from '../../shops/demo/stock';
import { paragraph } from './lettering';
import { still } from './stills';

const [ink, accent, paper] = ['#1c1730', '#5b3df5', '#fbf8ff'];

/** Explains an item of the shops: its thing, a headline and three lines with numbers. */
export const leaflet = (key: string, language: string) => {
  const words = offers.find((offer) => offer.key === key)?.leaflet;
  if (!words) return undefined;
  const [title, ...lines] = language === 'en' ? words.en : words.ko;
  const line = (text: string, k: number) => {
    const y = 1130 + k * 150;
    return `<circle cx="130" cy="${y - 18}" r="44" fill="${accent}"/>
      ${paragraph(`${k + 1}`, 130, y, 80, { size: 48, colour: '#fff', bold: true, centred: true }).drawn}
      ${paragraph(text, 214, y, 730, { size: 48, colour: ink, leading: 1.3 }).drawn}`;
  };
  const thing = still(words.thing, { height: 780, chance: random(seedOf(key)) });
  return {
    height: 1540,
    drawn: `<rect width="1000" height="1540" fill="${paper}"/>
      <svg width="1000" height="780" viewBox="0 0 1000 780">${thing}</svg>
      ${paragraph(title, 84, 930, 850, { size: 72, colour: ink, bold: true, leading: 1.25 }).drawn}${lines.map(line).join('')}`,
  };
};
