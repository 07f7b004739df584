import type { Reply } from '../../api/command';
import type { Audition } from '../../audition';
import type { Agency } from '../../company';
import type { User } from '../../user';
import type { Added, Callback, From } from './from';

const audition = { idx: 0 } as Audition;
const business = { acctid: 0 } as Agency;
const user = { acctid: 0 } as User;

/** An audition's own answer tells of its business only this. */
export type Recruiter = Pick<Agency, 'acctid' | 'name' | 'photo' | 'image' | 'imageX'> & { genrenm?: string };

export interface OneAudition extends From {
  data: Audition;
  bizdata: Recruiter;
  flag?: number;
}
export const noAudition: OneAudition = { data: audition, bizdata: business, prev: '' };

export interface Application extends Partial<From> {
  /** The own profile. */
  data: User;
  auditiondata: Audition;
  modify_callback?: Callback<Reply>;
}
export const newApplication: Application = { data: user, auditiondata: audition, prev: '' };

export interface Applicants extends Partial<From> {
  auditiondata: Audition;
  bizdata: Recruiter;
}
export const noApplicants: Applicants = { auditiondata: audition, bizdata: business, prev: '' };

/** Who has applied, with the answers to the audition's missions. */
export interface Applicant extends Partial<Omit<User, 'acctid'>> {
  acctid: number;
  mission3?: string;
  mission1imgX?: string[];
  mission2imgX?: string[];
}
export interface OneApplicant extends Partial<From> {
  data: Applicant;
  auditiondata: Audition;
}
export const noApplicant: OneApplicant = { data: user, auditiondata: audition, prev: '' };

export interface NewAudition extends Partial<From> {
  bizdata: Recruiter;
  /** An earlier audition to begin from. */
  copydata: Audition;
  add_callback?: Added;
}
export const newAudition: NewAudition = { bizdata: business, copydata: audition, prev: '' };

export interface ChangedAudition extends Partial<From> {
  data: Audition;
  bizdata: Recruiter;
  callback?: Callback<Partial<Audition>>;
}
export const changedAudition: ChangedAudition = { data: audition, bizdata: business, prev: '' };
