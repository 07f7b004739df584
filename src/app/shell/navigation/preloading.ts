import { inject, Injectable } from '@angular/core';
import { NavigationEnd, type PreloadingStrategy, type Route, Router } from '@angular/router';
import { quiet } from '@app/core/api/turns';
import { modalsFile } from '@app/core/ui/modals';
import { POPUPS } from '@app/core/ui/popups';
import {
  debounceTime, delay, EMPTY, filter, firstValueFrom, fromEvent, lastValueFrom, map, merge, type Observable, shareReplay,
  startWith, switchMap, take,
} from 'rxjs';

/** So long after a finger has left the screen, what it pushed may still move. */
const calm = 1500;
const touches = merge(
  ...['touchstart', 'touchmove', 'touchend', 'wheel'].map((name) => fromEvent(document, name, { capture: true, passive: true })),
);

/** When popups follow, in milliseconds after the first page: most pages are there by then. */
const popups = 4500;

/**
 * Loads each page's code in the background, as many milliseconds after the first page as its route says, and only while no
 * page waits for an answer. Until then the line belongs to the pages that the start-up road may end at: they have no delay at
 * all. New code makes a slow phone stutter, so pages come one by one, and none while somebody scrolls. Popups follow
 * in the same way: when a newer app takes this one's place on the server, whoever has it open goes on with all that they need.
 */
@Injectable({ providedIn: 'root' })
export class Preloading implements PreloadingStrategy {
  private readonly firstPage = inject(Router).events.pipe(
    filter((event) => event instanceof NavigationEnd && !event.urlAfterRedirects.startsWith('/landing')),
    take(1),
    shareReplay(1),
  );

  private readonly still = merge(
    touches.pipe(map(() => false)),
    touches.pipe(debounceTime(calm), map(() => true)),
  ).pipe(startWith(true), shareReplay(1), filter(Boolean));
  private turn: Promise<unknown> = Promise.resolve();

  constructor() {
    const files = [...Object.values(inject(POPUPS)).map(({ load }) => load), modalsFile];
    this.firstPage.pipe(delay(popups)).subscribe(() => files.forEach((load) => void this.inTurn(load)));
  }

  preload({ data }: Route, load: () => Observable<unknown>): Observable<unknown> {
    if (data?.['preload'] !== true) return EMPTY;
    const wait = Number(data['delay']);
    if (!wait) return load();
    const file = () => lastValueFrom(load(), { defaultValue: undefined });
    return this.firstPage.pipe(delay(wait), switchMap(() => this.inTurn(file)));
  }

  /** What can't be loaded now is loaded when somebody opens it. */
  private inTurn(load: () => Promise<unknown>) {
    return (this.turn = this.turn
      // A sign-out ends what waits.
      .then(() => quiet().catch(() => undefined))
      .then(() => firstValueFrom(this.still))
      .then(load)
      .catch(() => undefined));
  }
}
