import { defineConfig } from 'vitest/config';

/** The local service's own tests; the client's run through `ng test`. */
export default defineConfig({
  resolve: { alias: { '@app': new URL('./src/app', import.meta.url).pathname } },
  test: { include: ['service/**/*.spec.ts'], globals: true, environment: 'node', testTimeout: 30_000 },
});
