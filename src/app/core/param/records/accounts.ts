import type { OneOf } from '../../one-of';
import type { Callback, From } from './from';

/** Where the sign-up of an agency or a host begins. Whoever has signed in already goes on with the profile. */
export const signUpSteps = { account: 1, profile: 2 } as const;
/** How agencies and hosts sign in. */
export const byEmail = 2;

interface SignUp {
  masterid: string;
  logintype: number;
  email: string;
}
const nobody: SignUp = { masterid: '', logintype: 0, email: '' };

export interface NewUser extends SignUp {
  photoURL: string;
  nickname?: string;
}
export const newUser: NewUser = { ...nobody, photoURL: '', nickname: '' };

export interface NewAgency extends SignUp {
  bizflg: OneOf<typeof signUpSteps>;
}
export const newAgency: NewAgency = { ...nobody, bizflg: signUpSteps.account };

export interface NewHost extends SignUp {
  hostflg: OneOf<typeof signUpSteps>;
}
export const newHost: NewHost = { ...nobody, hostflg: signUpSteps.account };

export interface UndecidedCompany {
  flg: OneOf<typeof signUpSteps> | 0;
  masterid: string;
  email: string;
}
export const undecidedCompany: UndecidedCompany = { flg: 0, masterid: '', email: '' };

/** What a company has forgotten. */
export const forgotten = { email: 1, password: 2 } as const;

export interface LostAccount extends Partial<From> {
  flg: OneOf<typeof forgotten> | 0;
}
export const lostAccount: LostAccount = { flg: 0, prev: '' };

export interface PhoneCheck extends Partial<From> {
  callback?: Callback<boolean>;
}
export const phoneCheck: PhoneCheck = { prev: '' };
