import type { Commands } from '@app/core/api/commands';
import type { Language } from '@app/core/param/param';
import type { Request } from '../base/server';
import type { Service } from '../topic';
import { sessionOf } from './auth';
import { bearer } from './sign-in';

/** Who sends a command, as their sign-in proves it. */
export type Caller = {
  /** 0 for guests and for whoever has no account yet. */
  acctid: number;
  /** The `masterid` of their account. */
  uid: string;
  /** The region of their browser's language, such as "KR". */
  country: string;
  /** That language, where the app speaks it. */
  language: Language;
};

const languages: readonly Language[] = ['ko', 'en', 'ja', 'zh', 'es'];

export const callerOf = (service: Service, request: Request): Caller => {
  const uid = bearer(service, 'session', sessionOf(request))?.uid ?? '';
  const { language, region = 'KR' } = localeOf(request.headers['accept-language']);
  return { uid, acctid: accountOf(service, uid), country: region, language: languages.find((known) => known === language) ?? 'en' };
};

/** The account of someone who signs in, or 0. */
export const accountOf = ({ db }: Service, uid: string) =>
  db.get<{ acctid: number }>`select acctid from account where masterid = ${uid} order by leftdate`?.acctid ?? 0;

/** These name in `acctid` whom they are about. Every other command names there who sends it. */
const about = new Set<keyof Commands>([
  'send_profile_account_usr', 'send_usr_scrap_list_usr', 'send_audition_biz_list', 'send_audition_biz_past_list', 'send_my_post_list',
  'send_my_post_fixed_list', 'send_my_clgpost_list', 'send_highlight_list', 'send_notice_biz_list',
]);

/** Whether a command is sent in nobody else's name. Guests have none: they send 0. */
export const isOwn = (name: keyof Commands, { acctid, masterid, uid }: Record<string, unknown>, caller: Caller) =>
  (about.has(name) || !Number(acctid) || Number(acctid) === caller.acctid) &&
  [masterid, uid].every((person) => !person || person === caller.uid);

const localeOf = (accepted = '') => {
  const [first] = accepted.split(/[,;]/);
  try {
    return new Intl.Locale(first).maximize();
  } catch {
    return new Intl.Locale('ko-KR');
  }
};
