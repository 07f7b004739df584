import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';

/** The local service's own tests; the client's run through `ng test`. */
export default defineConfig({
  resolve: { alias: { '@app': fileURLToPath(new URL('./src/app', import.meta.url)) } },
  test: { include: ['service/**/*.spec.ts'], globals: true, environment: 'node', testTimeout: 30_000 },
});
