import { inject } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';
import { deletedRecords } from '@app/core/live';
import { pageOf } from '@app/core/param/pages';
import { ParamProvider } from '@app/core/param/param';

/** Whether a browser's history brings a page that has been closed. */
const comesAgain = (url: string) =>
  inject(Router).currentNavigation()?.trigger === 'popstate' && !inject(ParamProvider).isOpen(pageOf(url));

/**
 * For a page that has served its purpose once it is left: the browser's history doesn't open it again. The router puts
 * the open page in its place there, so that the next press leads past it; with 'computed' resolution none ever would.
 */
export const once: CanActivateFn = (_, { url }) => !comesAgain(url);

/** The same for a page about something that has been deleted since. */
export const unlessDeleted: CanActivateFn = (_, { url }) =>
  !comesAgain(url) || !Object.values(inject(ParamProvider).recordAt(url) ?? {}).some((value) => deletedRecords.has(value as object));
