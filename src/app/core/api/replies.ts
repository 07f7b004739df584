import type { AuditionRow } from '../audition';
import type { AgencyRow, HostRow } from '../company';
import type { ElectionDetails } from '../election';
import type { EntryRow } from '../entry';
import type { OpenedMail } from '../mail';
import type { MissionAnswer } from '../mission';
import type { AcctType } from '../session/account';
import type { LiveVideo } from '../session/live-video';
import type { ShopItemRow } from '../shop-item';
import type { TalentRow, UserRow } from '../user';
import type { Lists, Reply } from './command';
import type { Fields } from './fields';
import type { RecordOf } from './layout';
import type { PostRow, RecoClgPostRow } from './rows';

type Text = string | null;

/** 2002: `result` 200 lets this version run; any other asks for an update. */
export type VersionReply = Reply<{
  ver_code?: number;
  ver_number?: string;
  ui?: number[];
  livevideo?: LiveVideo;
  instantmission?: MissionAnswer;
}>;

/** 3002: `flag` 1 says that the person has an account. */
export type KnownReply = Reply<{ flag?: number; accttype?: AcctType; acctid?: number }>;

/** 2030, 2032, 2033: `result` 200 made the account. */
export type SignUpReply = Reply<{ acctid?: number }>;

/** 2031: the country that the caller's address belongs to. */
export type CountryReply = Reply<{ country?: string; countrycd?: string }>;

export type AuditionReply = Reply<{ base: AuditionRow; biz: Fields<'acctid' | 'name' | 'photo'> & { genre?: Text } }>;
/** 3133: one who has applied, and when. */
export type ApplicantRow = Fields<'acctid' | 'nicknm' | 'avatar' | 'genre' | 'date'>;
/** 3134: the application as it was sent, and who the applicant is now. */
export type ApplicationReply = Reply<UserRow & TalentRow & Fields<'mission1' | 'mission2' | 'mission3'>>;
export type AgencyReply = Reply<AgencyRow>;
export type HostReply = Reply<HostRow>;
export type UserReply = Reply<UserRow>;
/** 3029: only users themselves and agencies learn more than `uid`, by which one talks to them. */
export type TalentReply = Reply<TalentRow>;
export type StoryReply = Reply<RecordOf<typeof PostRow>>;
export type EntryReply = Reply<EntryRow>;
export type ShopItemReply = Reply<ShopItemRow>;
export type MailReply = Reply<OpenedMail>;
export type ElectionReply = Reply<ElectionDetails>;

/** The number of what was just written. */
export type CreatedReply = Reply<{ idx?: number }>;

/** 3504: posts of two kinds, and the title of each kind in Korean and in English. */
export type RecommendedPosts = Lists<RecordOf<typeof RecoClgPostRow>> & { titles?: readonly (readonly [korean?: string, english?: string])[] };

/** What moves star pieces answers the new balance. */
export type BalanceReply = Reply<{ myspamt?: number }>;

/** 3804: the order that is to be paid, and what it costs. */
export type OrderReply = Reply<{ buyidx?: number; pgcost?: number }>;

/** 3903: `phoneflg` 1 asks for a code from the phone first; the vote is cast with the `token`. */
export type VoteRequestReply = Reply<Partial<Fields<'phoneflg' | 'token'>>>;
/** 3904: the vote as it counts. */
export type VoteReply = Reply<Partial<Fields<'vote_cast' | 'votedate'>>>;

/** One round of a survival challenge. */
type ChallengeRound = {
  round: number;
  type?: number;
  /** How many may take part. */
  maxusr?: number;
  mission: string;
  mission_en?: Text;
  /** How many go on to the next round; 0 after the last. */
  nextmaxusr?: number;
  /** When its entries have to be there, when the vote ends, and when the ranking is known. */
  uploaddate?: string;
  rounddate?: string;
  rankdate?: string;
  /** What the asking account may do in the current round: 1 enter, 2 has entered, 3 survivors enter, 4 is out, 5 is reviewed. */
  uploadflg?: number;
};

/** 3288: somebody who takes part in a round. */
export type ChallengerRow = Partial<Fields<'acctid' | 'nicknm' | 'avatar' | 'postid'>> & {
  /** 2 once their entry is there. */
  upload?: number;
};

/** 3289: what a challenge says about itself, and in a survival challenge its rounds. */
export type ChallengeReply = Reply<
  Partial<Record<'content' | 'content2' | 'video' | 'recruitmsg' | `${'content' | 'content2' | 'video' | 'recruitmsg'}_en`, Text>> & {
    clgtype?: number;
    tround?: number;
    tstate?: number;
    recruitflg?: number;
    tournament?: ChallengeRound;
    alltournament?: ChallengeRound[];
  }
>;
