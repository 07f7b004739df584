import { signal } from '@angular/core';
import { claim } from '@app/core/api/calls';
import { listTurn, onScreen } from '@app/core/api/turns';

export type LoadState = 'idle' | 'loading' | 'failed' | 'ended';

/** Asks for one part of a list. `standing` says that older rows show in its place meanwhile. */
export type Ask = <T>(load: () => T | Promise<T>, standing?: boolean) => Promise<T>;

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

  /** Completes when the run has ended in any way; the state says in which. */
  async run(work: (ask: Ask) => Promise<LoadState>) {
    const run = this.begin('loading');
    const mayGoOn = () => {
      if (run !== this.latest) throw new Error('A newer run has begun');
    };
    const ask: Ask = async (load, standing = false) => {
      await this.underWay;
      await listTurn(this.isShown);
      mayGoOn();
      const coming = (async () => load())();
      this.underWay = coming.catch((failure) => {
        // Where nothing stands, a retry row says that nothing came. Below older rows nobody would see it.
        if (!standing || run !== this.latest) claim(failure);
      });
      const part = await coming;
      mayGoOn();
      return part;
    };
    const end = await work(ask).catch(() => 'failed' as const);
    if (run === this.latest) this.state.set(end);
  }

  /** Ends what runs, and says how the list stands now. */
  begin(state: LoadState) {
    this.state.set(state);
    return (this.latest = {});
  }
}
