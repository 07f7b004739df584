import { spawn } from 'node:child_process';
import { buildApp, bundle, freePort, ng, packages } from './ready.js';

/*
 * npm start     installs, builds and serves everything at http://localhost:8100 (PORT moves it)
 * npm run dev   the same, and what you change in the app or the local service is there at once
 */
const dev = process.argv.includes('--dev');
const port = process.env.PORT ?? '8100';

await packages();
if (dev) {
  await freePort(Number(port), 'localhost').catch(() => {
    console.error(`Port ${port} is taken, or not for everybody. Choose another one: PORT=8200 npm run dev`);
    process.exit(1);
  });
}
const service = await bundle('service/main.ts', '.cache/service.js', { watch: dev });

const serve = (...options) => spawn(process.execPath, ['--enable-source-maps', ...options], { stdio: 'inherit' });

const children = [];
const stop = (signal) => children.forEach((child) => child.kill(signal));

/** When one program ends, so do all. */
const keep = (child) => {
  child.on('exit', (code) => {
    stop();
    process.exit(code ?? 0);
  });
  children.push(child);
};

if (dev) {
  process.env.SERVICE_PORT = await freePort();
  keep(serve('--watch', '--watch-preserve-output', service, '--port', process.env.SERVICE_PORT));
  keep(ng('serve', '--port', port));
} else {
  await buildApp();
  keep(serve(service, '--port', port, '--site', 'www'));
}
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => stop(signal));
