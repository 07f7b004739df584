import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';

const here = (path: string) => fileURLToPath(new URL(path, import.meta.url));
const onPhones = (file: string) => here(`../node_modules/@firebase/firestore/dist/${file}`);

/** What is tested against Google's emulators: `npm test -- hosted` starts them. */
export default defineConfig({
  root: import.meta.dirname,
  cacheDir: '../.cache/vite',
  resolve: {
    alias: {
      // It talks as it does on a phone: the streams of its edition for Node are often broken by the emulator (firebase-tools
      // #8654), and it then waits for a minute.
      '@firebase/firestore/lite': onPhones('lite/index.browser.esm.js'),
      '@firebase/firestore': onPhones('index.esm.js'),
      '@app': here('../src/app'),
      '@env': here('./environment.ts'),
    },
  },
  test: {
    globals: true,
    environment: 'jsdom',
    server: { deps: { inline: [/firebase/] } },
    setupFiles: ['fake-indexeddb/auto', './connections.ts'],
    testTimeout: 10_000,
  },
});
