import type { Fields } from '../api/fields';
import type { TextKey } from '../language/text-key';
import { list, number, text, Value, value, Values } from './value';

/**
 * "none" is signed out; "bizorhost" is an agency or host sign-in that has still to choose which of the two it is.
 */
export type AcctType = 'none' | 'guest' | 'usr' | 'biz' | 'host' | 'bizorhost';

/** Who has an account. Everybody else only looks around. */
export const members: readonly AcctType[] = ['usr', 'biz', 'host'];

/** Where the team's review of a profile or an audition stands, by its `authflg`. With 1 nothing has been handed in. */
export const inReview = 2;
export const approved = 3;
export const toBeChanged = 4;
export const reviewTexts: Partial<Record<number, TextKey>> = { 1: 'Flag_1', 2: 'Flag_2', 3: 'Flag_3', 4: 'Flag_4' };

/** The `mailflg` of a company and the `phoneflg` of a user who have proven that the address or the number is theirs. */
export const mailVerified = 2;
export const phoneVerified = 3;

/**
 * The own account as the sign-in tells it. A user has `nicknm` and `avatar`, an agency or a host `name` and `photo`.
 * `pushkey` is the push token that the back end holds.
 */
export type LoginAnswer = { result?: number } & Fields<'acctid'> &
  Partial<
    Fields<
      | 'nicknm' | 'avatar' | 'name' | 'photo' | 'pushkey' | 'authflg' | 'phoneflg' | 'emailflg' | 'email' | 'spamt' | 'attendcnt'
      | 'attendflg' | 'country' | 'countrycd' | 'comments' | 'genre' | 'scrapcnt'
    >
  >;

/** The account that the back end knows. */
export class Account extends Values {
  readonly acctid = number();
  readonly name = text();
  /** The profile's review: 1 nothing entered, 2 in review, 3 approved, 4 a fix requested. */
  readonly authflg = number();
  /** An agency's or host's e-mail: 1 not verified, 2 verified. */
  readonly mailflg = value(0);
  /** 3 once a user's phone is verified. */
  readonly phoneflg = value(0);
  readonly comments = text();
  readonly usrdata = value<LoginAnswer>({ acctid: 0 });
  readonly bizdata = value<LoginAnswer>({ acctid: 0 });
  readonly hostdata = value<LoginAnswer>({ acctid: 0 });
  readonly photos = list<string>();
  readonly spamt = number();
  readonly attendcnt = number();
  readonly attendflg = number();
  /** The country that the back end reports. */
  readonly countrycd = text();
  /** The country chosen for the phone's verification. */
  readonly countrycd_str = text();
  /** The profile's country. "NA" stands for none and never replaces one that is known. */
  readonly country_str = new Value<string, string>('', (code): string =>
    ['na', 'NA'].includes(code) ? this.country_str.get() : code,
  );
}
