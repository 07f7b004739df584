import type { Article } from '../../content/demo/articles';
import { bust } from './face';
import { paragraph } from './lettering';
import { isThing, things } from './stills';

const ink = '#17131c';
/** Pages are some 3 by 4. Edges lie on whole pixels, or a line would show where two pages meet. */
const [width, height] = [1000, 1330];
const onPixel = (y: number) => Math.round(y / 10) * 10;

/** What an article is printed in: its backdrop and the shape on it; its paper, and the colour of what is said on that. */
const prints = [
  { back: '#ffc93c', shape: '#ff7a52', paper: '#fff7e3', loud: '#c9371a' },
  { back: '#5b3df5', shape: '#eda8df', paper: '#f3f0ff', loud: '#5b3df5' },
  { back: '#1f6feb', shape: '#e9d885', paper: '#edf4ff', loud: '#1557c0' },
  { back: '#ff8f6b', shape: '#ffe0be', paper: '#fff3ec', loud: '#b83a16' },
  { back: '#0f8a73', shape: '#e7ca67', paper: '#eaf8f3', loud: '#0b6e5b' },
  { back: '#f25c8a', shape: '#fee1a5', paper: '#fff0f4', loud: '#b81f52' },
];
const printOf = (idx: number) => prints[(idx - 1) % prints.length];

const many = (count: number, draw: (k: number) => string) => Array.from({ length: count }, (_, k) => draw(k)).join('');

/** What lies on the backdrop of a cover: a sun, rays, an arch, dots or stripes. */
const shapes: ((tall: number, colour: string) => string)[] = [
  (tall, colour) => `<circle cx="500" cy="${tall * 0.42}" r="430" fill="${colour}"/>`,
  (tall, colour) =>
    `<g transform="translate(500 ${tall * 0.45})" fill="${colour}">
      ${many(14, (k) => `<path transform="rotate(${(k * 360) / 14})" d="M0 0 l-130 -1400 h260Z"/>`)}</g>`,
  (tall, colour) => `<path d="M90 ${tall} V${tall * 0.45} A410 410 0 0 1 910 ${tall * 0.45} V${tall}Z" fill="${colour}"/>`,
  (tall, colour) => {
    const row = (y: number) => many(11, (k) => `<circle cx="${(k + (y % 2) / 2) * 100}" cy="${y * (tall / 10)}" r="${12 + y * 3.4}"/>`);
    return `<g fill="${colour}">${many(11, row)}</g>`;
  },
  (tall, colour) =>
    many(9, (k) => `<path d="M${k * 240 - 700} ${tall} l${tall} ${-tall} h120 l${-tall} ${tall}Z" fill="${colour}"/>`),
];

/** The people of an article, or the thing that it is about. What is `between` lies behind them, on the backdrop. */
const portrait = ({ cover }: Article, idx: number, tall: number, between = '') => {
  const [what, who = ''] = cover.split('-');
  const { back, shape } = printOf(idx);
  const names = who.split('_').filter(Boolean);
  const size = Math.min(tall / 1040, names.length > 1 ? 0.78 : 0.96);
  const people = names.map((name, k) => {
    const x = 500 + (k - (names.length - 1) / 2) * 440 - 500 * size;
    return `<g transform="translate(${x} ${tall - 1010 * size - 60 + (k % 2) * 50}) scale(${size})">${bust(name)}</g>`;
  });
  const thing = isThing(what) ? `<g transform="translate(500 ${tall * 0.46}) rotate(-8) scale(1.35)">${things[what]}</g>` : '';
  return `<rect width="${width}" height="${tall}" fill="${back}"/>${shapes[idx % shapes.length](tall, shape)}
    ${between}${people.join('')}${thing}`;
};

/** For the list, which writes its own words over it. */
export const articleCard = (article: Article, idx: number) => ({ height: width, drawn: portrait(article, idx, width) });

const masthead = `<text x="500" y="196" font-family="Zelvoria Lettering, sans-serif" font-size="206" font-weight="700"
  fill="#fff" text-anchor="middle">ZELVORIA</text>`;

/** The first page: the cover of a magazine, with the title below it. */
export const openingPage = (article: Article, idx: number, language: 'ko' | 'en') => {
  const { paper, loud } = printOf(idx);
  const words = language === 'ko' ? article.title : article.title_en;
  const title = paragraph(words, 64, 130, 872, { size: 96, colour: ink, serif: true, leading: 1.24 });
  const foot = onPixel(height - title.next + 38);
  return {
    height,
    drawn: `${portrait(article, idx, foot, masthead)}
      <g transform="translate(0 ${foot})"><rect width="${width}" height="${height}" fill="${paper}"/><rect x="64"
      width="120" height="14" fill="${loud}"/>${title.drawn}</g>`,
  };
};

/** Straight quotes are for typewriters. */
const printed = (line: string) => line.replace(/"([^"]*)"/g, '“$1”');
const isSaid = (line: string) => /^"[^"]*"$/.test(line);

/** A page to read. What somebody says is set like a headline; `picture` fills all that is left below the words. */
export const readingPage = (article: Article, idx: number, text: string, picture: (tall: number) => string) => {
  const { paper, loud } = printOf(idx);
  const [first, ...lines] = text.split('\n');
  const title = paragraph(first, 64, 150, 872, { size: 80, colour: ink, serif: true, leading: 1.22 });
  let { next } = title;
  const drawn = lines.map((line) => {
    const body = isSaid(line)
      ? paragraph(printed(line), 64, next + 24, 780, { size: 50, colour: loud, serif: true, leading: 1.42 })
      : paragraph(printed(line), 64, next + 6, 872, { size: 42, colour: '#3b3450', leading: 1.6 });
    next = body.next + 12;
    return body.drawn;
  });
  const top = onPixel(next);
  return {
    height,
    drawn: `<rect width="${width}" height="${height}" fill="${paper}"/>${title.drawn}${drawn.join('')}
      <svg y="${top}" width="${width}" height="${height - top}">${picture(height - top)}</svg>`,
  };
};
