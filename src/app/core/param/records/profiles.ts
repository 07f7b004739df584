import { signal } from '@angular/core';
import type { Agency, Host, Notice } from '../../company';
import type { Highlight } from '../../highlight';
import type { Live } from '../../live';
import type { OneOf } from '../../one-of';
import type { User } from '../../user';
import type { From, FromPage } from './from';

const user = signal({ acctid: 0 } as User);
const agency = { acctid: 0 } as Agency;
const highlight = signal({ idx: 0 } as Highlight);
const notice = signal({ idx: 0 } as Notice);

interface Profile<Owner> extends From {
  data: Owner;
}
export type UserProfile = Profile<Live<User>>;
export const noUser: UserProfile = { data: user, prev: '' };
export type AgencyProfile = Profile<Live<Agency>>;
export const noAgency: AgencyProfile = { data: signal(agency), prev: '' };
export type HostProfile = Profile<Live<Host>>;
export const noHost: HostProfile = { data: signal({ acctid: 0 } as Host), prev: '' };

export interface TalentProfile extends Partial<FromPage> {
  userdata: Live<User>;
}
export const noTalent: TalentProfile = { userdata: user, prev_page: '' };

// Highlights. Pages hand over the live record: what the next one changes or deletes shows on theirs.

export interface NewHighlight extends Partial<From> {
  slot: number;
}
export const newHighlight: NewHighlight = { slot: 0, prev: '' };

export interface ChangedHighlight extends Partial<From> {
  data: Live<Highlight>;
}
export const changedHighlight: ChangedHighlight = { data: highlight, prev: '' };

/** Whose highlight it is. */
export const highlightOf = { user: 1, company: 2 } as const;

export interface OneHighlight extends Partial<From> {
  data: Live<Highlight>;
  type: OneOf<typeof highlightOf> | 0;
  usrdata?: Pick<User, 'acctid' | 'nicknm' | 'image'>;
  bizdata?: Pick<Agency, 'acctid' | 'name' | 'image'>;
}
export const noHighlight: OneHighlight = { data: highlight, type: 0, prev: '' };

// Notices of agencies and hosts

/** Whose notice it is. An agency is known by its `bizacctid`, a host by its `targetid`. */
type Company = Partial<Agency & Host> & { acctid: number };

export interface NewNotice extends Partial<From> {
  bizdata: Company;
}
export const newNotice: NewNotice = { bizdata: agency, prev: '' };

export interface ChangedNotice extends Partial<From> {
  data: Live<Notice>;
  bizdata: Company;
}
export const changedNotice: ChangedNotice = { data: notice, bizdata: agency, prev: '' };

export interface OneNotice extends Partial<From> {
  data: Live<Notice>;
  bizdata: Company;
}
export const noNotice: OneNotice = { data: notice, bizdata: agency, prev: '' };
