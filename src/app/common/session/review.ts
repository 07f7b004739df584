import { inject } from '@angular/core';
import { inBackground } from '@app/core/api/calls';
import { FcmProvider } from '@app/core/push/fcm';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { SessionStart } from './session-start';

/** A message about one's own profile tells that its review is over: the session learns at once what is open now. */
export const followReviews = () => {
  const [session, start] = [inject(DatahelperProvider), inject(SessionStart)];
  inject(FcmProvider).messages.subscribe(({ type, id }) => {
    const own = ['profileusr', 'profilebiz'].includes(type) && session.isMe(Number(id));
    if (own) void inBackground(() => start.begin()).catch((error) => console.warn('session not renewed', error));
  });
};
