import { spawn } from 'node:child_process';
import fs from 'node:fs/promises';
import os from 'node:os';
import path from 'node:path';
import { createInterface } from 'node:readline';

/** The built app on a service of its own, with fresh data. */
export const openService = async (...options: string[]) => {
  const data = await fs.mkdtemp(path.join(os.tmpdir(), 'zelvoria-'));
  const service = spawn(
    process.execPath,
    [
      '--enable-source-maps', '.cache/service.js', '--port', '0', '--data', data, '--pictures', '.cache/pictures',
      '--site', 'www', ...options,
    ],
    { stdio: ['ignore', 'pipe', 'inherit', 'ipc'] },
  );
  const told: string[] = [];
  createInterface({ input: service.stdout! }).on('line', (line) => told.push(line));
  const port = await new Promise((resolve, reject) => service.once('message', resolve).once('exit', reject));

  /** The latest mail or text message that matches, once the service would have sent it: the part in brackets. */
  const received = async (message: RegExp) => {
    for (let tries = 0; tries < 100; tries++) {
      const found = told.findLast((line) => message.test(line));
      if (found) return message.exec(found)![1];
      await new Promise((resolve) => setTimeout(resolve, 100));
    }
    throw new Error(`no message like ${message}`);
  };
  const close = async () => {
    const ended = new Promise((resolve) => service.once('exit', resolve));
    service.kill();
    await ended;
    await fs.rm(data, { recursive: true, force: true });
  };
  return { url: `http://localhost:${port}`, received, close };
};
