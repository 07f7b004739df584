import { inject } from '@angular/core';
import { SessionStart } from '@app/common/session/session-start';
import { inBackground } from '@app/core/api/turns';
import { ParamProvider } from '@app/core/param/param';
import { DatahelperProvider } from '@app/core/session/datahelper';

/** A message about one's own profile tells that its review is over: the session learns at once what is open now. */
export const followReviews = () => {
  const [session, start] = [inject(DatahelperProvider), inject(SessionStart)];
  inject(ParamProvider).review_callback = ({ res }) => {
    if (!session.isMe(Number(res.id))) return;
    void inBackground(() => start.begin()).catch((error) => console.warn('session not renewed', error));
  };
};
