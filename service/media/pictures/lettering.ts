import sharp from 'sharp';
import { dataFile } from '../../demo/written';

/*
 * Words on pictures. The fonts are parts of Noto Sans CJK and Noto Serif CJK, so that pictures look the same on a machine
 * without any font. They have the letters of Latin and of everyday Korean; others may come from the system's fonts.
 */
const family = 'Zelvoria Lettering';
const serifs = 'Zelvoria Serif';
const fonts = { Regular: `${family} Regular`, Bold: `${family} Bold`, Serif: `${serifs} Bold` };

let ready: Promise<unknown> | undefined;

/** Makes the fonts known to the renderer, once; it has no other way to learn of a font than by using it. */
export const letters = () =>
  (ready ??= Promise.all(
    Object.entries(fonts).map(([file, font]) =>
      sharp({ text: { text: 'a', font, fontfile: dataFile(`media/pictures/lettering-${file}.otf`) } }).toBuffer(),
    ),
  ));

/** `serif`: for headlines, always bold. */
type Style = {
  size: number;
  colour: string;
  bold?: boolean;
  serif?: boolean;
  leading?: number;
  centred?: boolean;
};

/** Widths in parts of the size, close enough to break lines with. */
const wide = (letter: string) => {
  if (letter > '\u2e80') return letter > '\uff00' && '。、，．'.includes(letter) ? 0.5 : 0.94;
  if (" .,:;!|'’ijlIft".includes(letter)) return 0.3;
  return /[A-Zmw@%&—]/.test(letter) ? 0.72 : 0.56;
};

const width = (text: string) => [...text].reduce((sum, letter) => sum + wide(letter), 0);

/** Lines of at most some width; Chinese and Japanese break anywhere, others between words. */
export const wrap = (text: string, most: number): string[] =>
  text.split('\n').flatMap((line) => {
    const anywhere = /[\u3040-\u30ff\u4e00-\u9fff]/.test(line) && !/[\uac00-\ud7a3]/.test(line);
    const pieces = anywhere ? [...line] : line.split(/(?<= )/);
    const lines = [''];
    for (const piece of pieces) {
      const next = lines[lines.length - 1] + piece;
      if (width(next.trimEnd()) > most && !'。、，！？」'.includes(piece)) lines.push(piece);
      else lines[lines.length - 1] = next;
    }
    return lines.map((one) => one.trimEnd());
  });

/** The same number of lines, all about as long. */
const balanced = (text: string, most: number) =>
  text.split('\n').flatMap((line) => {
    let lines = wrap(line, most);
    for (let less = most - 0.5; less > 0; less -= 0.5) {
      const narrower = wrap(line, less);
      if (narrower.length > lines.length) break;
      lines = narrower;
    }
    return lines;
  });

const safe = (text: string) => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;');

/** Text whose first line stands at `y`; answers the drawing and where the next line would stand. */
export const paragraph = (text: string, x: number, y: number, most: number, style: Style) => {
  const { size, colour, serif = false, bold = serif, leading = 1.5, centred = false } = style;
  const lines = (serif ? balanced : wrap)(text, most / size);
  const drawn = lines.map(
    (line, k) =>
      `<text x="${x}" y="${y + k * size * leading}" font-family="${serif ? `${serifs}, serif` : `${family}, sans-serif`}" font-size="${size}"
      font-weight="${bold ? 700 : 400}"
        fill="${colour}" ${centred ? 'text-anchor="middle"' : ''}>${safe(line)}</text>`,
  );
  return { drawn: drawn.join(''), next: y + lines.length * size * leading };
};
