import { Injectable } from '@angular/core';
import type { PreloadingStrategy, Route } from '@angular/router';
import { EMPTY, type Observable, switchMap, timer } from 'rxjs';

/** Loads each page's code in the background, as many milliseconds after the first page as its route says. */
@Injectable({ providedIn: 'root' })
export class Preloading implements PreloadingStrategy {
  preload({ data }: Route, load: () => Observable<unknown>): Observable<unknown> {
    if (data?.['preload'] !== true) return EMPTY;
    const delay = Number(data['delay']);
    return delay > 2 ? timer(delay).pipe(switchMap(load)) : load();
  }
}
