import { spawn } from 'node:child_process';
import { buildApp, bundle, packages, tool } from './ready.js';

/*
 * npm start     installs, builds and serves everything at http://localhost:8100 (PORT moves it)
 * npm run dev   the same with live reload: the app on that port, the local service behind it
 */
const dev = process.argv.includes('--dev');
const port = process.env.PORT ?? '8100';

packages();
const service = await bundle('service/main.ts', '.cache/service.js');

const children = [];
const stop = (signal) => children.forEach((child) => child.kill(signal));

/** When one program ends, so do all. */
const program = (command, args, options) => {
  const child = spawn(command, args, { stdio: 'inherit', ...options });
  child.on('exit', (code) => {
    stop();
    process.exit(code ?? 0);
  });
  children.push(child);
};

if (dev) {
  const behind = '8101';
  program(process.execPath, ['--enable-source-maps', service, '--port', behind]);
  program(tool('ng'), ['serve', '--port', port], { shell: process.platform === 'win32' });
} else {
  buildApp();
  program(process.execPath, ['--enable-source-maps', service, '--port', port, '--site', 'www']);
}
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => stop(signal));
