import type { FullConfig, Reporter, Suite } from '@playwright/test/reporter';
import fs from 'node:fs';

/** Notes which journeys passed only when they were tried again, for the end of `npm test`. */
export default class SecondTries implements Reporter {
  private journeys?: Suite;

  onBegin(_: FullConfig, journeys: Suite) {
    this.journeys = journeys;
  }

  onEnd() {
    const again = this.journeys?.allTests().filter((journey) => journey.outcome() === 'flaky') ?? [];
    const names = again.map(({ title, location }) => `${title} (${location.file.split(/[\\/]/).at(-1)}:${location.line})\n`);
    fs.writeFileSync('.cache/second-tries', names.join(''));
  }
}
