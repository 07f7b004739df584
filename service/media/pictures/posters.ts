import { banners } from '../../content/demo/banners';
import { challenges, type Contest } from '../../challenges/demo/contests';
import { paragraph } from './lettering';

const ink = '#1c1730';
const accent = '#5b3df5';
const paper = '#fbf8ff';

const star = (x: number, y: number, size: number) =>
  `<path transform="translate(${x} ${y}) scale(${size / 50})" d="M0 -50 L14 -17 L49 -15 L22 8 L31 43 L0 24 L-31 43 L-22
    8 L-49 -15 L-14 -17Z" fill="#ffc63d" stroke="#ffc63d" stroke-width="10" stroke-linejoin="round"/>`;

/** A picture with a headline at its foot, on a veil that keeps the words readable and the faces free. */
export const headline = (picture: string, [title, line]: readonly string[], height = 1000) => {
  const size = 100;
  const first = height - 128 - title.split('\n').length * size * 1.18;
  const top = paragraph(title, 68, first, 870, { size, colour: '#fff', bold: true, leading: 1.18 });
  return `${picture}
    <linearGradient id="veil" x2="0" y2="1"><stop offset=".38" stop-color="${ink}" stop-opacity="0"/><stop offset=".66"
    stop-color="${ink}" stop-opacity=".72"/>
    <stop offset="1" stop-color="${ink}" stop-opacity=".96"/></linearGradient><rect width="1000" height="${height}"
    fill="url(#veil)"/>
    ${top.drawn}${paragraph(line, 70, top.next - 36, 860, { size: 40, colour: '#e9e4ff' }).drawn}`;
};

/** The same on a picture that is wider than high: the words stand beside the people. */
export const billboard = (picture: string, [title, line]: readonly string[], height: number) => {
  const top = paragraph(title, 60, height * 0.42, 560, { size: 74, colour: '#fff', bold: true, leading: 1.18 });
  return `<rect width="1000" height="${height}" fill="${ink}"/><g transform="translate(230)">${picture}</g>
    <linearGradient id="side"><stop offset=".23" stop-color="${ink}"/><stop offset=".66" stop-color="${ink}"
    stop-opacity="0"/></linearGradient><rect width="1000" height="${height}" fill="url(#side)"/>
    ${top.drawn}${paragraph(line, 62, top.next - 16, 400, { size: 34, colour: '#e9e4ff', leading: 1.35 }).drawn}`;
};

const prizes = { ko: ['별조각', ['1위', '2위', '3위']], en: ['star pieces', ['1st', '2nd', '3rd']] } as const;

/** What the best three receive: steps of different height with a star on each. */
const reward = (contest: Contest, language: 'ko' | 'en') => {
  const [unit, places] = prizes[language];
  const step = (place: number, x: number, tall: number, pieces: string) => {
    const top = 700 - tall;
    const title = paragraph(places[place], x, top + 84, 200, { size: 52, colour: '#fff', bold: true, centred: true });
    const prize = { size: 34, colour: '#d9d2ff', centred: true, leading: 1.3 };
    return `<rect x="${x - 110}" y="${top}" width="220" height="${tall}" rx="20" fill="${place ? '#3a3160' : accent}"/>
      ${star(x, top - 70, 46)}${title.drawn}${paragraph(`${pieces}\n${unit}`, x, top + 146, 260, prize).drawn}`;
  };
  const more = contest[language === 'ko' ? 'content2' : 'content2_en'];
  return `<rect width="1000" height="1000" fill="${ink}"/>
    ${step(1, 270, 300, '2,000')}${step(0, 500, 400, '3,000')}${step(2, 730, 230, '1,000')}
    ${paragraph(more, 500, 800, 800, { size: 40, colour: '#fff', centred: true }).drawn}`;
};

const steps = {
  ko: ['참가하고 픽하기', '마감 후 집계', '공지에서 발표'],
  en: ['Join and pick', 'Counting after the end', 'Winners in the notices'],
};

/** What happens one after the other. */
const schedule = (contest: Contest, language: 'ko' | 'en') => {
  const lines = contest.rounds?.map((round) => round[language === 'ko' ? 'mission' : 'mission_en']) ?? steps[language];
  const gap = 840 / lines.length;
  const point = (line: string, k: number) => {
    const y = 100 + gap * (k + 0.5);
    return `<circle cx="140" cy="${y}" r="56" fill="${accent}"/>
      ${paragraph(`${k + 1}`, 140, y + 22, 90, { size: 60, colour: '#fff', bold: true, centred: true }).drawn}
      ${paragraph(line, 240, y + 18, 700, { size: 52, colour: ink, bold: true, leading: 1.25 }).drawn}`;
  };
  return `<rect width="1000" height="1000" fill="${paper}"/>
    <path d="M140 ${100 + gap / 2} V${940 - gap / 2}" stroke="#d9d2ff" stroke-width="14"/>${lines.map(point).join('')}`;
};

const guide = {
  ko: [
    '별조각 모으는 법', '매일 출석하면 별조각이 쌓여요', '챌린지 순위에 들면 우편함으로 와요', '응원 선물도 별조각이에요',
    '모은 별조각은 SP 상점에서 써요',
  ],
  en: [
    'Earning star pieces', 'Check in every day', 'Rank in a challenge: they come by mail',
    'Gifts from fans are star pieces too', 'Spend them in the SP shop',
  ],
};

const starGuide = (language: 'ko' | 'en') => {
  const [title, ...lines] = guide[language];
  const line = (text: string, k: number) =>
    star(130, 400 + k * 240, 56) + paragraph(text, 230, 392 + k * 240, 700, { size: 50, colour: ink, leading: 1.3 }).drawn;
  return `<rect width="1000" height="1400" fill="${paper}"/>
    ${paragraph(title, 80, 190, 860, { size: 80, colour: ink, bold: true }).drawn}${lines.map(line).join('')}`;
};

/** Pictures that carry words, by the parts of their names. */
export const lettered = (kind: string, key: string, ...more: string[]) => {
  const contest = (challenges as Record<string, Contest>)[key];
  const words = more.includes('en') ? 'en' : 'ko';
  if (kind === 'reward' && contest) return { height: 1000, drawn: reward(contest, words) };
  if (kind === 'schedule' && contest) return { height: 1000, drawn: schedule(contest, words) };
  if (kind === 'guide' && key === 'stars') return { height: 1400, drawn: starGuide(words) };
  return undefined;
};

export const bannerOf = (key: string) => banners.find((one) => one.key === key);
