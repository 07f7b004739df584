import { spawn, spawnSync } from 'node:child_process';
import fs from 'node:fs';
import net from 'node:net';
import { setTimeout } from 'node:timers/promises';
import { once, run, tool } from './ready.js';

const folder = '.cache/hosted';
const inShell = { shell: process.platform === 'win32' };

const freePort = () =>
  new Promise((resolve) => {
    const taken = net.createServer().listen(0, '127.0.0.1', () => {
      const { port } = taken.address();
      taken.close(() => resolve(port));
    });
  });

const answers = async (address) => {
  while (!(await fetch(address).catch(() => false))) await setTimeout(200);
  return true;
};

/** Google's emulator of the talk documents, with our rules; nothing where it can't be had. */
const documents = async () => {
  if (spawnSync('java', ['-version'], inShell).status !== 0) return undefined;
  const address = `127.0.0.1:${await freePort()}`;
  const start = ['emulators', 'firestore', 'start', '--quiet', `--host-port=${address}`, '--rules=firebase/firestore.rules'];
  // It starts a program of its own, which ends only with its group.
  const emulator = spawn('gcloud', start, { stdio: 'ignore', detached: true, ...inShell });
  const ended = new Promise((resolve) => emulator.once('error', () => resolve(false)).once('exit', () => resolve(false)));
  const runs = await Promise.race([ended, answers(`http://${address}`)]);
  return runs ? { address, stop: () => process.kill(-emulator.pid) } : undefined;
};

/** The emulator of the sign-in comes with Google's command line, which nothing else here needs. */
const commandLine = () => {
  once('hosted-tools', ['scripts/emulators.js'], () => {
    console.log('Installing the emulator of the sign-in …');
    fs.mkdirSync(folder, { recursive: true });
    fs.writeFileSync(`${folder}/package.json`, '{ "private": true }');
    run('npm', ['install', '--prefix', folder, '--no-audit', '--no-fund', '--loglevel=error', 'firebase-tools@15'], inShell);
  });
  return `${folder}/node_modules/.bin/firebase`;
};

/** Runs a program beside the emulators, and answers whether it ended well; nothing where they can't be had. */
export const besideEmulators = async (program, ...args) => {
  const store = await documents();
  if (!store) return undefined;
  try {
    const command = [tool(program), ...args].join(' ');
    const start = ['emulators:exec', '--only=auth', '--project=demo-zelvoria', '--config=firebase/firebase.json', command];
    const env = { ...process.env, FIRESTORE_EMULATOR_HOST: store.address };
    return spawnSync(commandLine(), start, { stdio: 'inherit', env, ...inShell }).status === 0;
  } finally {
    store.stop();
  }
};
