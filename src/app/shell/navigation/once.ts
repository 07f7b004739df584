import { inject } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';
import { pageOf } from '@app/core/param/pages';
import { ParamProvider } from '@app/core/param/param';

/**
 * For a page that has served its purpose once it is left: the browser's history doesn't open it again. The router puts
 * the open page in its place there, so that the next press leads past it; with 'computed' resolution none ever would.
 */
export const once: CanActivateFn = (_, { url }) =>
  inject(Router).currentNavigation()?.trigger !== 'popstate' || inject(ParamProvider).isOpen(pageOf(url));
