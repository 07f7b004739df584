import { signal } from '@angular/core';
import { CallFailure, claim } from '@app/core/api/calls';
import { listTurn, onScreen } from '@app/core/api/turns';
import { wait } from '@app/device/wait';

export type LoadState = 'idle' | 'loading' | 'failed' | 'ended';

/** Asks for one part of a list. `standing` says that older rows show in its place meanwhile. */
export type Ask = <T>(load: () => T | Promise<T>, standing?: boolean) => Promise<T>;

/** How long a page may take to say that one of its lists has failed. */
const moment = 500;
let failed = -moment;
let isStillThere = onScreen();
/** On the page that is on screen: whoever has come there since then hasn't seen it. */
export const hasJustFailed = () => performance.now() < failed + moment && isStillThere();

/** After two failures the channel refuses a command unasked. Whoever has come to see a list never meets that one. */
const insistOn = async <T>(load: () => T | Promise<T>) => {
  try {
    return await load();
  } catch (failure) {
    if (!(failure instanceof CallFailure) || failure.kind !== 'held') throw failure;
    claim(failure);
    return load();
  }
};

/**
 * How everything loads that pages list: never two loads of one list at a time, in turn with all other lists, and a newer run
 * ends an older one, whose late replies go nowhere.
 *
 *     await this.loading.run(async (ask) => {
 *       this.rows.set(await ask(() => this.load(), this.rows().length > 0));
 *       return 'ended';                                                       // or 'idle': there may be more
 *     });
 */
export class Loading {
  readonly state = signal<LoadState>('idle');
  private latest = {};
  private underWay: Promise<unknown> = Promise.resolve();
  private readonly isShown = onScreen();
  private readonly page = location.pathname;

  /** Completes when the run has ended in any way; the state says in which. */
  async run(work: (ask: Ask) => Promise<LoadState>) {
    const run = this.begin('loading');
    const mayGoOn = () => {
      if (run !== this.latest) throw new Error('A newer run has begun');
    };
    const ask: Ask = async (load, standing = false) => {
      await Promise.race([this.underWay, wait(1000)]);
      await listTurn(this.isShown);
      mayGoOn();
      const coming = insistOn(load);
      this.underWay = coming.catch((failure) => {
        if (failure instanceof CallFailure) failure.page = this.page;
        // Where nothing stands, a retry row says that nothing came. Below older rows nobody would see it.
        if (!standing || run !== this.latest) claim(failure);
      });
      const part = await coming;
      mayGoOn();
      return part;
    };
    const end = await work(ask).catch((failure: unknown) => {
      // A fault of the list's own is no lost reply, and nobody else would hear of it.
      if (run === this.latest && !(failure instanceof CallFailure)) console.error('A list could not be made', failure);
      return 'failed' as const;
    });
    if (run !== this.latest) return;
    if (end === 'failed') [failed, isStillThere] = [performance.now(), onScreen()];
    this.state.set(end);
  }

  /** Ends what runs, and says how the list stands now. */
  begin(state: LoadState) {
    this.state.set(state);
    return (this.latest = {});
  }
}
