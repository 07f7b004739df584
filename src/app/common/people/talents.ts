import { inject, Injectable } from '@angular/core';
import { refused } from '@app/core/api/command';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { Live } from '@app/core/live';
import { DatahelperProvider } from '@app/core/session/datahelper';
import type { TalentRow, User } from '@app/core/user';
import { AppEnvironment } from '@env';
import { preparedUser } from '../records/people';
import { addresses } from '../records/pictures';

const { url_profile_usrx_s: small, url_profile_usrx_m: medium, url_profile_usrx_l: large } = AppEnvironment;

/** The photos and the video of a talent profile, as addresses. */
const portfolio = ({ photo, photo2 }: Pick<TalentRow, 'photo' | 'photo2'>) => ({
  image2: photo ? addresses(photo, small) : [],
  image2X: photo ? addresses(photo, large) : [],
  image3: photo2 ? [`${small}${photo2.split('.')[0]}.jpg`] : [],
  image3X: photo2 ? addresses(photo2, medium) : [],
});

/** Adds a talent profile to a user, as far as it says anything. */
export const withTalent = <U extends Partial<User>>(user: U, talent: Partial<TalentRow>): U => {
  const told = Object.entries(talent).filter(([field, value]) => field !== 'result' && value);
  return { ...user, ...Object.fromEntries(told), ...portfolio(talent) };
};

/** Owners may leave these empty. */
const optional = ['nicknm2', 'comment', 'hashtag'];

/** A user after they have changed their profile in one of its editors. */
export const withChanges = (user: User, saved: Partial<User>, dates: DatahelperProvider): User => {
  const entered = Object.entries(saved).filter(([field, value]) => value || optional.includes(field));
  const { image2, image2X, image3, image3X } = portfolio(saved);
  return {
    ...preparedUser({ ...user, ...Object.fromEntries(entered) }, dates),
    ...(saved.photo && { image2, image2X }),
    ...(saved.photo2 && { image3, image3X }),
  };
};

/** Learns the talent profiles of users, as much of them as this person may know. */
@Injectable({ providedIn: 'root' })
export class Talents {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);

  /** Completes with whether there was something to learn. */
  async learn(user: Live<User>) {
    const { getMyAcctId, acct_type } = this.datahelperProvider;
    const talent = await this.httpSendProvider.send_profile_extra_usr(getMyAcctId(), Number(user().acctid), acct_type());
    if (refused(talent)) return false;
    user.update((now) => withTalent(now, talent));
    return true;
  }
}
