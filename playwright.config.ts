import { defineConfig } from '@playwright/test';
import { launch, newPhone } from './e2e/phone';

/** The journeys: `npm test -- journeys` builds what they need first. */
export default defineConfig({
  testDir: 'e2e',
  testMatch: '**/*.journey.ts',
  fullyParallel: true,
  workers: '50%',
  // A busy machine is no fault of the app.
  retries: 2,
  timeout: 120_000,
  expect: { timeout: 15_000 },
  reporter: [['list'], ['./e2e/second-tries.ts']],
  use: {
    ...newPhone,
    launchOptions: launch,
    actionTimeout: 30_000,
    navigationTimeout: 30_000,
    screenshot: 'only-on-failure',
    trace: 'on-first-retry',
  },
});
