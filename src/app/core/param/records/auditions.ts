import { signal } from '@angular/core';
import type { Reply } from '../../api/command';
import type { Audition } from '../../audition';
import type { Agency } from '../../company';
import type { TextKey } from '../../language/text-key';
import type { Live } from '../../live';
import type { User } from '../../user';
import type { Callback, From } from './from';

const audition = signal({ idx: 0 } as Audition);
const agency = { acctid: 0 } as Agency;
const user = signal({ acctid: 0 } as User);

/** An audition's own answer tells of its agency only this. */
type Recruiter = Pick<Agency, 'acctid' | 'name' | 'photo' | 'image' | 'imageX'> & {
  /** The key of its first category. */
  genrenm?: TextKey;
};

export interface OneAudition extends From {
  data: Live<Audition>;
  bizdata: Recruiter;
  /** What is looked for there. */
  part?: 'questions';
}
export const noAudition: OneAudition = { data: audition, bizdata: agency, prev: '' };

export interface Application extends Partial<From> {
  /** The own profile. */
  data: Live<User>;
  auditiondata: Live<Audition>;
  modify_callback?: Callback<Reply>;
}
export const newApplication: Application = { data: user, auditiondata: audition, prev: '' };

export interface Applicants extends Partial<From> {
  auditiondata: Live<Audition>;
  bizdata: Recruiter;
}
export const noApplicants: Applicants = { auditiondata: audition, bizdata: agency, prev: '' };

/** An application as it was sent, by whom, and the files of its missions as addresses. */
export type Applicant = User & { mission3: string; mission1imgX?: string[]; mission2imgX?: string[] };
export interface OneApplicant extends Partial<From> {
  data: Applicant;
  auditiondata: Live<Audition>;
}
export const noApplicant: OneApplicant = { data: { acctid: 0 } as Applicant, auditiondata: audition, prev: '' };

export interface NewAudition extends Partial<From> {
  bizdata: Recruiter;
  /** An earlier audition to begin from. */
  copydata: Pick<Audition, 'idx'> & Partial<Audition>;
}
export const newAudition: NewAudition = { bizdata: agency, copydata: { idx: 0 }, prev: '' };

export interface ChangedAudition extends Partial<From> {
  data: Live<Audition>;
  bizdata: Recruiter;
}
export const changedAudition: ChangedAudition = { data: audition, bizdata: agency, prev: '' };
