import type { Callback, From } from './from';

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
  /** 2 when the person has signed in already. */
  bizflg: number;
}
export const newAgency: NewAgency = { ...nobody, bizflg: 1 };

export interface NewHost extends SignUp {
  /** 2 when the person has signed in already. */
  hostflg: number;
}
export const newHost: NewHost = { ...nobody, hostflg: 1 };

export interface UndecidedCompany {
  /** 2 when the person has signed in already. */
  flg: number;
  masterid: string;
  email: string;
}
export const undecidedCompany: UndecidedCompany = { flg: 0, masterid: '', email: '' };

export interface LostAccount extends Partial<From> {
  /** 1 finds the e-mail, 2 resets the password. */
  flg: number;
}
export const lostAccount: LostAccount = { flg: 0, prev: '' };

export interface PhoneCheck extends Partial<From> {
  callback?: Callback<boolean>;
}
export const phoneCheck: PhoneCheck = { prev: '' };
