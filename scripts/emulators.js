import { spawn, spawnSync } from 'node:child_process';
import { once as event } from 'node:events';
import fs from 'node:fs';
import { setTimeout } from 'node:timers/promises';
import { freePort, once, run, tool } from './ready.js';

const folder = '.cache/hosted';
const inShell = { shell: process.platform === 'win32' };
const has = (program, version) => spawnSync(program, [version], inShell).status === 0;

const answers = async (address) => {
  while (!(await fetch(address).catch(() => false))) await setTimeout(200);
  return true;
};

/** The emulator of the sign-in comes with Google's command line for Firebase, which nothing else here needs. */
const commandLine = async () => {
  await once('hosted-tools', ['scripts/emulators.js'], () => {
    console.log('Installing the emulator of the sign-in …');
    fs.mkdirSync(folder, { recursive: true });
    fs.writeFileSync(`${folder}/package.json`, '{ "private": true }');
    // What it can do without would be compiled for minutes.
    run('npm', ['install', '--prefix', folder, '--omit=optional', '--no-audit', '--no-fund', '--loglevel=error', 'firebase-tools@15'], inShell);
  });
  return `${folder}/node_modules/.bin/firebase`;
};

/** Google's emulator of the talk documents, with our rules; nothing where it can't be had. */
const documents = async () => {
  const address = `127.0.0.1:${await freePort()}`;
  const start = ['emulators', 'firestore', 'start', '--quiet', `--host-port=${address}`, '--rules=firebase/firestore.rules'];
  // It starts a program of its own, which ends only with its group.
  const emulator = spawn('gcloud', start, { stdio: 'ignore', detached: true, ...inShell });
  const stop = () => process.kill(-emulator.pid);
  const leave = () => process.exit(1);
  const ends = Object.entries({ exit: stop, SIGINT: leave, SIGTERM: leave });
  ends.forEach(([end, then]) => process.on(end, then));
  const letGo = () => ends.forEach(([end, then]) => process.off(end, then));

  const ended = event(emulator, 'exit').then(() => false);
  if (await Promise.race([ended, answers(`http://${address}`)])) return { address, stop: () => (letGo(), stop()) };
  return letGo();
};

/** Runs programs one after another beside the emulators, and answers whether all ended well; nothing where they can't be had. */
export const besideEmulators = async (programs, environment = process.env) => {
  if (!has('java', '-version') || !has('gcloud', '--version')) return undefined;
  const firebase = await commandLine();
  const store = await documents();
  if (!store) return undefined;
  const command = programs.map(([program, ...args]) => [tool(program), ...args].join(' ')).join(' && ');
  const config = `${folder}/firebase.json`;
  fs.writeFileSync(config, JSON.stringify({ emulators: { auth: { port: await freePort() }, ui: { enabled: false } } }));
  const start = ['emulators:exec', '--only=auth', '--project=demo-zelvoria', `--config=${config}`, command];
  const env = { ...environment, FIRESTORE_EMULATOR_HOST: store.address };
  const [status] = await event(spawn(firebase, start, { stdio: 'inherit', env, ...inShell }), 'exit');
  store.stop();
  return status === 0;
};
