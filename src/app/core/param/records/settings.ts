import type { Agency, Host } from '../../company';
import type { User } from '../../user';
import type { Callback, From, FromPage } from './from';

/** An editor of the own profile. It tells its opener what it has saved. */
interface ChangedProfile<Owner> extends Partial<From> {
  data: Partial<Owner> & { acctid: number };
  callback?: Callback<Partial<Owner>>;
}
const nobody = { data: { acctid: 0 }, prev: '' };

export type ChangedUser = ChangedProfile<User>;
export const changedUser: ChangedUser = nobody;
export type ChangedAgency = ChangedProfile<Agency>;
export const changedAgency: ChangedAgency = nobody;
export type ChangedHost = ChangedProfile<Host>;
export const changedHost: ChangedHost = nobody;

export interface ChangedTalent extends ChangedUser {
  /** With 3 the editor loads the profile itself. */
  flg: number;
}
export const changedTalent: ChangedTalent = { ...nobody, flg: 0 };

export interface Settings extends Partial<FromPage> {
  avatar?: readonly string[];
  comment?: string;
  callback?: Callback<Partial<User>>;
}
export const settings: Settings = { avatar: [], comment: '', prev_page: '' };

export interface Report extends Partial<FromPage> {
  /** What is reported: 1 a user, 2 an agency, 3 an audition, 4 a story, 5 an entry, 6 a talk partner, 7 a host, 8 a comment. */
  tagtype: number;
  /** Things go by `idx`, people by `acctid`, talk partners by `toid`. */
  data?: { idx?: number; acctid?: number; toid?: number; nicknm?: string; name?: string; title?: string; comment?: string };
}
export const noReport: Report = { tagtype: 0, prev_page: '' };
