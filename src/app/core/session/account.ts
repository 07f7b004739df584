import type { Loose } from '../loose';
import { list, number, text, Value, value, Values } from './value';

/**
 * "none" is signed out; "bizorhost" is a business or host sign-in that has still to choose which of the two it is.
 */
export type AcctType = 'none' | 'guest' | 'usr' | 'biz' | 'host' | 'bizorhost';

/** What a sign-in kit or the e-mail sign-in says about a person. */
export interface SocialUser {
  userId: string;
  name: string;
  email: string;
  accttype: AcctType;
  social: 'email' | 'apple' | 'facebook' | 'google' | 'kakao' | 'naver';
  photoURL?: string;
  /** The kit's access token (Kakao and Naver). */
  token?: string;
}

/** The own account as the login command answers it. Users have a nickname and avatars, businesses and hosts a name and photos. */
export interface LoginAnswer extends Loose {
  acctid: number;
}

/** The account that the back end knows. */
export class Account extends Values {
  readonly acctid = number();
  readonly name = text();
  readonly authflg = number();
  readonly mailflg = value(0);
  readonly phoneflg = value(0);
  readonly comments = text();
  readonly usrdata = value<LoginAnswer>({ acctid: 0 });
  readonly bizdata = value<LoginAnswer>({ acctid: 0 });
  readonly hostdata = value<LoginAnswer>({ acctid: 0 });
  readonly avatar = list<string>();
  readonly avatar_large = list<string>();
  readonly spamt = number();
  readonly attendcnt = number();
  readonly attendflg = number();
  readonly countrycd = text();
  readonly countrycd_str = text();
  /** A profile without a country says "NA"; that never replaces one that is known. */
  readonly country_str = new Value<string, string>('', (code): string =>
    ['na', 'NA'].includes(code) ? this.country_str.get() : code,
  );
}
