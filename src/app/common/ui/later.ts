import { Directive, effect, inject, input, type Type, untracked, ViewContainerRef } from '@angular/core';
import { pauseFor } from '@app/device/wait';

/** A file that nobody needs at once. It exports a component as its default. */
export type LaterFile = () => Promise<{ default: Type<unknown> }>;

/**
 * Puts a component into the page when its file has come: `<ng-container [appLater]="menus" />`. The file is asked for until it
 * comes; Angular's own `@defer` gives one up for good that got lost once.
 */
@Directive({ selector: '[appLater]' })
export class Later {
  /** Nothing as long as it isn't time yet. */
  readonly appLater = input.required<LaterFile | false>();

  constructor() {
    const place = inject(ViewContainerRef);
    const ask = async (load: LaterFile, isWanted: () => boolean): Promise<void> => {
      const file = await load().catch(() => undefined);
      if (!isWanted() || place.length) return;
      if (file) return void place.createComponent(file.default);
      await pauseFor(2000);
      return ask(load, isWanted);
    };
    effect((stop) => {
      const load = this.appLater();
      let isWanted = true;
      stop(() => (isWanted = false));
      if (load) untracked(() => void ask(load, () => isWanted));
    });
  }
}
