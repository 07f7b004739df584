import { pageOf, type PageRoute, recordOfRoute } from '@app/core/param/page-routes';
import type { ParamProvider } from '@app/core/param/param';

/** What the phone's back button does on a page. */
export type BackStep = 'back' | 'home tab' | 'home' | 'home from votes' | 'login' | 'exit' | 'nothing';

const steps: Record<string, BackStep> = {
  '/tab/home': 'exit',
  '/tab/commu': 'home tab',
  '/tab/chall': 'home tab',
  '/tab/spshop': 'home tab',
  '/tab/profile': 'home tab',
  '/intro': 'login',
  '/login': 'exit',
  '/util/votelist': 'home from votes',
  '/landing': 'nothing',
  '/landing/login': 'nothing',
  '/util/blockapp': 'nothing',
  '/create/usr': 'nothing',
  '/create/biz': 'nothing',
  '/create/host': 'nothing',
};

export const backStep = (url: string, param: ParamProvider): BackStep =>
  steps[pageOf(url)] ?? (isFromOutside(url, param) ? 'home' : 'back');

/** A page that a push message or a link opened has nothing of the app behind it. */
export const isFromOutside = (url: string, param: ParamProvider) => {
  const field = recordOfRoute[pageOf(url).slice(1) as PageRoute];
  const { prev, prev_page } = (field ? param[field] : {}) as { prev?: string; prev_page?: string };
  return (prev ?? prev_page) === 'landing';
};
