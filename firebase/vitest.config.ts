import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';

/** What is tested against Google's emulators: `npm test -- hosted` starts them. */
export default defineConfig({
  root: import.meta.dirname,
  cacheDir: '../.cache/vite',
  resolve: {
    alias: {
      '@app': fileURLToPath(new URL('../src/app', import.meta.url)),
      '@env': fileURLToPath(new URL('./environment.ts', import.meta.url)),
    },
  },
  test: {
    globals: true,
    environment: 'jsdom',
    // Without it, the kit of this kind of test has no store on the device.
    env: { USE_MOCK_PERSISTENCE: 'YES' },
    setupFiles: ['fake-indexeddb/auto'],
    // Now and then the emulator breaks a stream (firebase-tools #8654), and its client then waits for a minute.
    retry: 3,
    testTimeout: 10_000,
  },
});
