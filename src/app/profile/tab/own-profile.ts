import { busyWhile, CallFailure } from '@app/core/api/calls';
import type { DatahelperProvider } from '@app/core/session/datahelper';

/** Waits for one's own record. One that got lost is fetched when its owner comes back to the tab. */
export const ownRecord = (coming: Promise<unknown>, session: DatahelperProvider) =>
  busyWhile(
    coming.catch((failure) => {
      session.setProfileRefreshFlg(true);
      // An editor may lie above the tab by now: nothing has failed there.
      if (failure instanceof CallFailure) failure.page = '/tab/profile';
      throw failure;
    }),
  );

/** The own profile of one kind of account. The tab shows it, and loads it when it is new, pulled down or out of date. */
export interface OwnProfile {
  load(): Promise<unknown>;
  /** Loads whom this person follows, who have changed. */
  loadStars?(): Promise<unknown>;
}
