import type { Fields } from './api/fields';
import type { RecordOf } from './api/layout';
import type { BizNoticeRow } from './api/rows';
import type { TextKey } from './language/text-key';
import type { Pictures } from './pictures';

type Told = Fields<'acctid' | 'name' | 'photo'>;
/** `complete` says that the profile itself has come; the sign-in and lists tell less. */
type Company = Told & Partial<Fields<'genre' | 'address' | 'comment' | 'ceo' | 'phone' | 'regnum' | 'authflg'>> & { complete?: true };
export type AgencyRow = Company & Partial<Fields<'bizacctid' | 'homepage' | 'year' | 'scrapflg'>>;
/** Users talk to hosts by their `uid`. */
export type HostRow = Company & Partial<Fields<'targetid' | 'uid'>>;

/** The numbers of a company's categories, and the keys of their names. */
type Shown = Pictures & { genres?: number[]; genrenms?: TextKey[] };

/**
 * An agency as pages show it. They share the live record, a `Live<Agency>`, and change it there: `scrapflg` 2 says that this
 * person keeps it in mind.
 */
export type Agency = AgencyRow & Shown;
/** Someone who sells services and goods. */
export type Host = HostRow & Shown;

/** What an agency or a host tells its visitors. */
export type Notice = RecordOf<typeof BizNoticeRow> & Pictures;
