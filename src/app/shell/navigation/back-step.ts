import type { ActivatedRouteSnapshot, Router } from '@angular/router';
import type { ParamProvider } from '@app/core/param/param';
import { openerOf } from '@app/core/param/records/from';

/** What the phone's back button does on a page. The routes say where it does anything but go back. */
export type BackStep = 'back' | 'home tab' | 'home' | 'home from votes' | 'login' | 'exit' | 'nothing';

export const backStep = ({ url, routerState }: Router, param: ParamProvider): BackStep =>
  open(routerState.snapshot.root).data['back'] ?? (isFromOutside(url, param) ? 'home' : 'back');

/** A page that a push message or a link opened has nothing of the app behind it. */
const isFromOutside = (url: string, param: ParamProvider) => openerOf(param.recordAt(url)) === 'landing';

const open = (route: ActivatedRouteSnapshot): ActivatedRouteSnapshot => (route.firstChild ? open(route.firstChild) : route);
