import { execFile } from 'node:child_process';
import { randomUUID } from 'node:crypto';
import fs from 'node:fs/promises';
import path from 'node:path';
import { promisify } from 'node:util';
import sharp from 'sharp';
import { remedy } from '../base/remedy';

const run = promisify(execFile);

/** Everything that people can upload to. */
const folders = [
  'post', 'clgpost', 'highlight', 'notice', 'audition', 'mission', 'sponsor', 'report', 'profile-usr', 'profile-usrx',
  'profile-biz', 'chats',
];
const kinds: Record<string, string> = { 'image/jpeg': '.jpg', 'video/mp4': '.mp4' };
const sizes = { s: 480, l: 1440 };
/** Shops show the pictures inside an item larger, and the magazine's covers are as wide as the screen. */
const larger: Record<string, Record<string, number>> = { 'shop-sub': { m: 960, l: 1440 }, magazine: { s: 960, l: 1440 } };
const sizesOf = (folder: string) => larger[path.basename(folder)] ?? sizes;

/** Draws a picture that belongs to the demo community, when it is first asked for. */
export type Painter = (folder: string, name: string) => Promise<Buffer | undefined>;

/**
 * The media host: one-time upload addresses, and every upload read back as `folder/size/name`.
 * A photo has the sizes s and l; a video is m, with its still picture under s and l.
 */
export class Media {
  private readonly open = new Map<string, { folder: string; name: string; type: string }>();

  constructor(
    private readonly dir: string,
    private readonly paint: Painter = async () => undefined,
    /** Where pictures lie once they are drawn. Services may share it, since all draw the same ones. */
    private readonly drawn = dir,
  ) {}

  /** A ticket for one PUT of the announced kind, or nothing when the name isn't one that may be stored. */
  sign(key: string, type: string): string | undefined {
    const [, folder, name] = /^([\w-]+)\/([\w-]+\.\w+)$/.exec(key) ?? [];
    if (!folders.includes(folder) || !kinds[type] || !name.endsWith(kinds[type])) return undefined;
    const ticket = randomUUID();
    this.open.set(ticket, { folder, name, type });
    return ticket;
  }

  /** Stores what was sent to a ticket; false when that is used up, the name taken or the bytes aren't what it announced. */
  async store(ticket: string, type: string, bytes: Buffer): Promise<boolean> {
    const upload = this.open.get(ticket);
    if (!upload || (type && type !== upload.type)) return false;
    this.open.delete(ticket);
    try {
      // A video's still picture must not take a photo's place either.
      if (await this.find(upload.folder, 's', upload.name.replace(/\.mp4$/, '.jpg'))) return false;
      await this.keep(path.join(this.dir, upload.folder), upload.name, bytes);
      return true;
    } catch (error) {
      console.warn(`${upload.folder}/${upload.name} was not stored:`, remedy(error) ?? error);
      return false;
    }
  }

  /** Where a file lies, after drawing it if it is one of the demo community's. */
  async find(folder: string, size: string, name: string): Promise<string | undefined> {
    if (![folder, size, name].every((part) => /^[\w-][\w.-]*$/.test(part))) return undefined;
    const [uploaded, painted] = [this.dir, this.drawn].map((dir) => path.join(dir, folder, size, name));
    if (await exists(uploaded)) return uploaded;
    if (await exists(painted)) return painted;
    const picture = await this.paint(folder, name);
    if (!picture) return undefined;
    await this.keep(path.join(this.drawn, folder), name, picture);
    return (await exists(painted)) ? painted : undefined;
  }

  private async keep(folder: string, name: string, bytes: Buffer) {
    if (!name.endsWith('.mp4')) return this.resize(folder, name, bytes);
    const file = path.join(folder, 'm', name);
    await write(file, bytes);
    try {
      await this.resize(folder, name.replace(/\.mp4$/, '.jpg'), await still(file));
    } catch (error) {
      await fs.rm(file);
      throw error;
    }
  }

  private async resize(folder: string, name: string, bytes: Buffer) {
    const made = Object.entries(sizesOf(folder)).map(async ([size, width]) => {
      const picture = sharp(bytes).rotate().resize({ width, height: width * 2, fit: 'inside', withoutEnlargement: true });
      await write(path.join(folder, size, name), await picture.jpeg({ quality: 82, mozjpeg: true }).toBuffer());
    });
    await Promise.all(made);
  }
}

/** The first picture of a video. What only names other files, such as a playlist, is none. */
const still = async (file: string) => {
  const args = ['-v', 'error', '-format_whitelist', 'mov,matroska', '-i', file, '-frames:v', '1', '-f', 'image2pipe', '-c:v', 'mjpeg', '-'];
  const { stdout } = await run(await ffmpeg(), args, { encoding: 'buffer', maxBuffer: 64 << 20 });
  return stdout;
};

/** The program that came with the packages; on a machine that they don't cover, the one on the PATH. */
const ffmpeg = async () => {
  try {
    const { default: program } = await import('@ffmpeg-installer/ffmpeg');
    await fs.chmod(program.path, 0o755).catch(() => undefined);
    return program.path;
  } catch {
    return 'ffmpeg';
  }
};

/** Whole files only: a reader never sees half a picture. */
const write = async (file: string, bytes: Buffer) => {
  await fs.mkdir(path.dirname(file), { recursive: true });
  const draft = `${file}.${randomUUID()}`;
  await fs.writeFile(draft, bytes);
  await fs.rename(draft, file);
};

const exists = (file: string) => fs.access(file).then(() => true, () => false);
