import './node-version.js';
import { spawn, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { once as event } from 'node:events';
import fs from 'node:fs';
import net from 'node:net';
import path from 'node:path';
import { createInterface } from 'node:readline';
import { stripVTControlCharacters } from 'node:util';

export const root = path.dirname(import.meta.dirname);
process.chdir(root);

/** Runs a program in the open; ends this one when it fails. */
export const run = (program, args, options = {}) => {
  const { status } = spawnSync(program, args, { stdio: 'inherit', shell: process.platform === 'win32', ...options });
  if (status !== 0) process.exit(status ?? 1);
};

/** Its path from here, which no shell takes apart, whatever the folder above is called. */
export const tool = (name) => path.join('node_modules', '.bin', name);

/** Answers the port if nobody has taken it; without one, any that is free. */
export const freePort = async (wanted = 0, host = '127.0.0.1') => {
  const taken = net.createServer().listen(wanted, host);
  await event(taken, 'listening');
  const { port } = taken.address();
  taken.close();
  return port;
};

/** Does something only when the files that it depends on have changed since it was last done. */
export const once = async (name, files, work) => {
  const stamp = path.join(root, '.cache', name);
  const state = fingerprint(files);
  if (fs.existsSync(stamp) && fs.readFileSync(stamp, 'utf8') === state) return;
  fs.rmSync(stamp, { force: true });
  await work();
  fs.mkdirSync(path.dirname(stamp), { recursive: true });
  fs.writeFileSync(stamp, state);
};

const fingerprint = (files) => {
  const hash = createHash('sha256');
  const add = (file) => {
    const stat = fs.statSync(file, { throwIfNoEntry: false });
    if (stat?.isDirectory()) for (const entry of fs.readdirSync(file).sort()) add(path.join(file, entry));
    else if (stat) hash.update(`${file}\n`).update(fs.readFileSync(file));
  };
  files.forEach(add);
  return hash.digest('hex');
};

/** Installs the packages when the list of them has changed, or when they are missing. */
export const packages = () => {
  if (!fs.existsSync('node_modules/.bin')) fs.rmSync('.cache/packages', { force: true });
  return once('packages', ['package-lock.json'], () => {
    console.log('Installing packages …');
    run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error']);
  });
};

/** What Angular says each time: that it doesn't vouch for the oldest iPhones, and the name of every test's file. */
const wellKnown = /^(One or more browsers which|Unsupported browsers:$|ios_saf )|^\S+\.(js|css) +\| (spec-|-)/;

/** Starts Angular's command line without what is well known. */
export const ng = (...args) => {
  const colours = process.stdout.isTTY && { FORCE_COLOR: '1' };
  const child = spawn(tool('ng'), args, {
    stdio: ['inherit', 'pipe', 'pipe'],
    shell: process.platform === 'win32',
    // What the first page needs comes in one file: on a slow line each level of imports is a wait.
    env: { ...process.env, ...colours, NG_CLI_ANALYTICS: 'false', NG_BUILD_OPTIMIZE_CHUNKS: 'true' },
  });
  for (const out of ['stdout', 'stderr'])
    createInterface({ input: child[out] }).on('line', (line) => wellKnown.test(stripVTControlCharacters(line)) || process[out].write(`${line}\n`));
  return child;
};

const ngToItsEnd = async (...args) => {
  const [status] = await event(ng(...args), 'close');
  if (status !== 0) process.exit(status ?? 1);
};

const sources = ['scripts/ready.js', 'src', 'angular.json', 'tsconfig.json', 'tsconfig.app.json', 'package-lock.json'];

/** Builds the app into `www`, or a release into `release`. */
export const ngBuild = async (...options) => {
  const release = options.some((option) => option.includes('release'));
  const site = release ? 'release' : 'www';
  // Another build in the same folder isn't the app that `npm start` serves.
  if (!release) fs.rmSync('.cache/app-built', { force: true });
  await ngToItsEnd('build', ...options);
  if (release) {
    addPaymentPage(site);
    tellXcodeTheVersion();
  }
  readWhileItComes(site);
};

/**
 * The screen of the phones' payment plugin: an empty page with the gateway's scripts. A script without the fingerprint by
 * which web views know it could be anything, and stays out.
 */
const addPaymentPage = (site) => {
  const { payment_scripts } = JSON.parse(fs.readFileSync('src/environments/deployment.json', 'utf8'));
  const known = payment_scripts.filter(({ src, integrity }) => integrity || console.warn(`Nobody can pay yet: ${src} lacks its "integrity" in deployment.json`));
  const scripts = known.map(({ src, integrity }) => `<script src="${src}" integrity="${integrity}" crossorigin="anonymous"></script>`);
  fs.writeFileSync(path.join(site, 'iamport.html'), `<!doctype html>\n<meta charset="utf-8">\n${scripts.join('\n')}\n`);
};

/** Android's project reads it in `package.json`. */
const tellXcodeTheVersion = () => {
  const { version } = JSON.parse(fs.readFileSync('package.json', 'utf8'));
  fs.writeFileSync('ios/version.xcconfig', `MARKETING_VERSION = ${version}\nCURRENT_PROJECT_VERSION = ${parseInt(version)}\n`);
};

/**
 * Most of the main file runs at once. With this line Chromium compiles all of it while it is still arriving, and not each
 * function when it is first called. The service worker's list knows every file by its content, so it is made anew.
 */
const readWhileItComes = (site) => {
  const main = fs.readdirSync(site).find((name) => /^main-.*\.js$/.test(name));
  if (!main) return;
  const file = path.join(site, main);
  fs.writeFileSync(file, `//# allFunctionsCalledOnLoad\n${fs.readFileSync(file, 'utf8')}`);
  if (fs.existsSync(path.join(site, 'ngsw.json'))) run(tool('ngsw-config'), [site, 'ngsw-config.json']);
};

/** Builds the app into `www`. */
export const buildApp = () => {
  if (!fs.existsSync('www/index.html')) fs.rmSync('.cache/app-built', { force: true });
  return once('app-built', sources, () => {
    console.log('Building the app …');
    return ngBuild();
  });
};

/** Builds the app for Google's emulators, as `environment.emulators.release.ts` says, into `.cache/release`. */
export const buildForEmulators = () =>
  once('release-built', sources, () => {
    console.log('Building a release …');
    return ngToItsEnd('build', '-c', 'emulators');
  });

/** Builds the plain list app that the bench compares the app with. */
export const buildPlain = () =>
  once('plain-built', ['e2e/bench/plain', 'angular.json', 'package-lock.json'], () => {
    console.log('Building a plain list app …');
    return ngToItsEnd('run', 'app:plain');
  });

/** After a typo there is nothing to write: the last good program stays, and what runs it goes on. */
const writeWhatIsNew = {
  name: 'write-what-is-new',
  setup: (build) =>
    build.onEnd(({ outputFiles }) => {
      for (const { path: file, contents } of outputFiles) {
        if (fs.existsSync(file) && fs.readFileSync(file).equals(contents)) continue;
        fs.mkdirSync(path.dirname(file), { recursive: true });
        fs.writeFileSync(file, contents);
      }
    }),
};

/** Makes one file of a TypeScript program; packages stay outside. `watch` makes it anew after every change. */
export const bundle = async (entry, outfile, { watch = false } = {}) => {
  const { context } = await import('esbuild');
  const program = await context({
    entryPoints: [entry],
    outfile,
    bundle: true,
    platform: 'node',
    format: 'esm',
    target: 'node20',
    packages: 'external',
    sourcemap: 'inline',
    alias: { '@app': path.join(root, 'src/app') },
    logLevel: 'warning',
    write: false,
    plugins: [writeWhatIsNew],
  });
  // It has said what is wrong.
  await program.rebuild().catch(() => process.exit(1));
  await (watch ? program.watch() : program.dispose());
  return outfile;
};
