import { mkdirSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { fileURLToPath } from 'node:url';
import sharp from 'sharp';

const assets = fileURLToPath(new URL('../../src/assets/', import.meta.url));

/** The place of a file in the app's assets, its folder made. */
export const place = (file) => {
  const target = path.join(assets, file);
  mkdirSync(path.dirname(target), { recursive: true });
  return target;
};

/** Drawn at twice the size and then made smaller, which keeps fine edges clean. */
export const picture = (svg, width) => {
  const own = Number(/width="(\d+)"/.exec(svg)?.[1] ?? 512);
  const target = width ?? own;
  return sharp(Buffer.from(svg), { density: (72 * 2 * target) / own, unlimited: true }).resize(target);
};

export const save = {
  svg: (file, svg) => writeFileSync(place(file), `${svg.replace(/>\s+</g, '><').trim()}\n`),
  png: (file, svg, width) => picture(svg, width).png({ palette: true, quality: 90, effort: 10 }).toFile(place(file)),
  /** As good as fits into `limit` bytes; `drawing` is an SVG text or a picture that is already drawn. */
  async jpg(file, drawing, limit = 58_000) {
    const drawn = typeof drawing === 'string' ? await picture(drawing).flatten().png().toBuffer() : drawing;
    for (let quality = 84; ; quality -= 6) {
      const data = await sharp(drawn).jpeg({ quality, mozjpeg: true }).toBuffer();
      if (data.length <= limit || quality < 40) return writeFileSync(place(file), data);
    }
  },
};
