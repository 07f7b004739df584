import type { Agency, Host } from '../../company';
import type { OneOf } from '../../one-of';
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

/** Whether the editor is handed the profile, or loads it itself. */
export const talentFrom = { opener: 1, backEnd: 3 } as const;

export interface ChangedTalent extends ChangedUser {
  flg: OneOf<typeof talentFrom> | 0;
}
export const changedTalent: ChangedTalent = { ...nobody, flg: 0 };

export interface Settings extends Partial<FromPage> {
  avatar?: readonly string[];
  comment?: string;
  callback?: Callback<Partial<User>>;
}
export const settings: Settings = { avatar: [], comment: '', prev_page: '' };

/** What can be reported; the back end knows `nothing` as 0. */
export const reported = { user: 1, agency: 2, audition: 3, story: 4, entry: 5, talkPartner: 6, host: 7, comment: 8, nothing: 10 } as const;

export interface Report extends Partial<FromPage> {
  tagtype: OneOf<typeof reported> | 0;
  /** Things go by `idx`, people by `acctid`, talk partners by `toid`. */
  data?: { idx?: number; acctid?: number; toid?: number; nicknm?: string; name?: string; title?: string; comment?: string };
}
export const noReport: Report = { tagtype: 0, prev_page: '' };
