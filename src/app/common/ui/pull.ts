import { Directive, input } from '@angular/core';
import { busyWhile } from '@app/core/api/calls';
import { Timers } from '../page/timers';

/** Pulling again within this time loads nothing. */
const rest = 5000;

/** What pulling a page down loads: `<ion-refresher slot="fixed" [appPull]="refresh">`. */
@Directive({ selector: 'ion-refresher[appPull]', host: { '(ionRefresh)': 'pulled($event)' } })
export class Pull {
  readonly appPull = input.required<() => Promise<unknown>>();
  private readonly timers = new Timers();
  private rested = true;

  protected async pulled({ target }: Event) {
    if (this.rested) {
      this.rested = false;
      this.timers.after(rest, () => (this.rested = true));
      await busyWhile(this.appPull()());
    }
    await (target as HTMLIonRefresherElement).complete();
  }
}
