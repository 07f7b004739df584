import type { RecordOf } from '@app/core/api/layout';
import type { ChallengeReply } from '@app/core/api/replies';
import type { ChallengeRow } from '@app/core/api/rows';
import type { DatahelperProvider } from '@app/core/session/datahelper';
import type { Challenge, ChallengeDetails } from '@app/core/challenge';
import { AppEnvironment } from '@env';
import { pictures } from './pictures';

/** A challenge with its pictures in both languages and the time until it starts and ends. */
export const preparedChallenge = (challenge: RecordOf<typeof ChallengeRow>, dates: DatahelperProvider): Challenge => {
  const { photo, photo_en } = challenge;
  const english = pictures(photo_en, 'challenge');
  return {
    ...challenge,
    ...periodOf(challenge, dates),
    ...pictures(photo, 'challenge'),
    image_en: english.image,
    imageX_en: english.imageX,
  };
};

type Dates = Partial<Pick<Challenge, 'startdate' | 'enddate'>>;

/** How long it is until a challenge starts and ends, from now. */
export const periodOf = ({ startdate, enddate }: Pick<Challenge, 'startdate' | 'enddate'>, dates: DatahelperProvider) => {
  const sdaymin = dates.getRemainTimes(startdate, 'second');
  const ddaymin = dates.getRemainTimes(enddate, 'second');
  return {
    sday: dates.getRemainTimes(startdate, 'day'),
    dday: dates.getRemainTimes(enddate, 'day'),
    sdaymin,
    ddaymin,
    timeflg: ddaymin < 0 ? periods.over : sdaymin > 0 ? periods.ahead : undefined,
  };
};

/** Whether a challenge or an election has begun and isn't over yet, as far as its dates are known. */
export const isRunning = ({ startdate, enddate }: Dates, dates: DatahelperProvider) =>
  !(startdate && dates.getRemainTimes(startdate, 'second') > 0) && !isOver({ enddate }, dates);

export const isOver = ({ enddate }: Dates, dates: DatahelperProvider) =>
  !!enddate && dates.getRemainTimes(enddate, 'second') < 0;

/** The `clgtype` of challenges that run in rounds. */
export const survival = 2;

/** The `timeflg` of challenges that don't run now. */
export const periods = { ahead: 1, over: 2 } as const;

/** The `tstate` of a survival challenge: where its round stands. */
export const stages = { uploading: 1, voting: 2, counting: 3, ended: 4 } as const;

const told = [
  'content', 'content_en', 'content2', 'content2_en', 'tournament', 'alltournament', 'recruitmsg', 'recruitmsg_en',
] as const;
/** They may come as text. */
const numbers = ['clgtype', 'tround', 'tstate', 'recruitflg'] as const;

/** What a challenge says about itself, as far as it says anything: the record that knows the challenge takes it over. */
export const challengeDetails = (reply: ChallengeReply): ChallengeDetails => {
  const { tournament, video, video_en } = reply;
  const { url_challenge_m } = AppEnvironment;
  return {
    ...Object.fromEntries(told.filter((field) => reply[field]).map((field) => [field, reply[field]])),
    ...Object.fromEntries(numbers.map((field) => [field, Number(reply[field])]).filter(([, number]) => number)),
    ...(tournament?.type && { type: tournament.type }),
    ...(video && { video: url_challenge_m + video }),
    ...(video_en && { video_en: url_challenge_m + video_en }),
  };
};
