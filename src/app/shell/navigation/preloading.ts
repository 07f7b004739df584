import { inject, Injectable } from '@angular/core';
import { NavigationEnd, type PreloadingStrategy, type Route, Router } from '@angular/router';
import { quiet } from '@app/core/api/calls';
import { delay, EMPTY, filter, type Observable, shareReplay, switchMap, take } from 'rxjs';

/**
 * Loads each page's code in the background, as many milliseconds after the first page as its route says, and not before
 * that page has what it shows. Until then the line belongs to the pages that the start-up road may end at: they have no
 * delay at all.
 */
@Injectable({ providedIn: 'root' })
export class Preloading implements PreloadingStrategy {
  private readonly firstPage = inject(Router).events.pipe(
    filter((event) => event instanceof NavigationEnd && !event.urlAfterRedirects.startsWith('/landing')),
    take(1),
    shareReplay(1),
  );

  constructor() {
    this.firstPage.subscribe();
  }

  preload({ data }: Route, load: () => Observable<unknown>): Observable<unknown> {
    if (data?.['preload'] !== true) return EMPTY;
    const wait = Number(data['delay']);
    return wait ? this.firstPage.pipe(delay(wait), switchMap(() => quiet), switchMap(load)) : load();
  }
}
