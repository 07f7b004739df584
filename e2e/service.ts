import { spawn } from 'node:child_process';
import fs from 'node:fs/promises';
import os from 'node:os';
import path from 'node:path';
import { readAlong } from './mailbox';

/** The built app on a service of its own, with fresh data. */
export const openService = async (...options: string[]) => {
  const data = await fs.mkdtemp(path.join(os.tmpdir(), 'zelvoria-'));
  const service = spawn(
    process.execPath,
    ['--enable-source-maps', '.cache/service.js', '--port', '0', '--data', data, '--site', 'www', ...options],
    { stdio: ['ignore', 'pipe', 'inherit', 'ipc'] },
  );
  readAlong(service.stdout!);
  const port = await new Promise((resolve, reject) => service.once('message', resolve).once('exit', reject));
  const close = async () => {
    service.kill();
    await fs.rm(data, { recursive: true, force: true });
  };
  return { url: `http://localhost:${port}`, close };
};
