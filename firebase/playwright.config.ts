import { defineConfig } from '@playwright/test';
import journeys from '../playwright.config';
import { launch, newPhone } from '../e2e/phone';

/** Nothing leaves this machine: what the emulators don't play isn't there. */
const atHome = '--host-resolver-rules=MAP * ~NOTFOUND, EXCLUDE localhost, EXCLUDE 127.0.0.1';

/** The journeys of a release build beside Google's emulators: `npm test -- hosted` builds and starts what they need. */
export default defineConfig({
  ...journeys,
  testDir: '.',
  outputDir: '../test-results/hosted',
  reporter: 'list',
  use: { ...journeys.use, ...newPhone, launchOptions: { ...launch, args: [...(launch.args ?? []), atHome] } },
});
