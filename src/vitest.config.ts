import { defineConfig } from 'vitest/config';

/** The client's tests. What one file leaves behind, such as a listener, doesn't reach the next: they run in any order. */
export default defineConfig({ test: { isolate: true } });
