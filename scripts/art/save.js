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

const render = (svg, { width, height }) =>
  sharp(Buffer.from(svg), { density: 288, unlimited: true }).resize(width, height);

export const save = {
  svg: (file, svg) => writeFileSync(place(file), `${svg.replace(/>\s+</g, '><').trim()}\n`),
  png: (file, svg, size) =>
    render(svg, size).png({ palette: true, quality: 90, effort: 10 }).toFile(place(file)),
  /** As good as fits into `limit` bytes. */
  async jpg(file, svg, size, limit = 58_000) {
    const picture = await render(svg, size).flatten().toBuffer();
    for (let quality = 84; ; quality -= 6) {
      const data = await sharp(picture).jpeg({ quality, mozjpeg: true }).toBuffer();
      if (data.length <= limit || quality < 40) return writeFileSync(place(file), data);
    }
  },
};
