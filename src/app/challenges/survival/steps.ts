import { periods, stages } from '@app/common/records/challenges';
import type { Challenge } from '@app/core/challenge';

/** What somebody can do in a survival challenge now, or is told about it. */
export type Step =
  | 'join' | 'upload' | 'full' | 'own' | 'survivors' | 'out' | 'review' | 'invited' | 'vote' | 'counting' | 'ranking';

type Standing = Pick<Challenge, 'timeflg' | 'tround' | 'tstate' | 'reviewflg' | 'recruitflg' | 'tournament'>;

const byInvitation = 3;
/** What the back end says of whoever asks, its `uploadflg`. */
const [free, uploaded, survivors, failed, reviewed] = [1, 2, 3, 4, 5];

/** All that applies, in the order in which it is shown. `entered` counts those whose entry is there, once they are known. */
export const stepsNow = (challenge: Standing, entered?: number): Step[] => {
  const { timeflg, tstate } = challenge;
  if (timeflg === periods.over || tstate === stages.ended) return ['ranking'];
  if (timeflg === periods.ahead) return [];
  if (tstate === stages.voting) return ['vote'];
  if (tstate === stages.counting) return ['counting'];
  return whileUploading(challenge, entered);
};

const whileUploading = ({ tround, reviewflg, recruitflg, tournament }: Standing, entered?: number): Step[] => {
  const isFirst = (tround || 1) === 1;
  const invited = reviewflg === byInvitation && Number(recruitflg) !== 1;
  const enter = (): Step[] => {
    if (entered === undefined) return [];
    if (entered >= (tournament?.maxusr ?? 0)) return ['full'];
    return invited ? [] : [isFirst ? 'join' : 'upload'];
  };
  const own: Record<number, () => Step[]> = {
    [free]: enter,
    [uploaded]: () => ['own'],
    // In the first round everybody is one of them.
    [survivors]: () => (isFirst ? enter() : ['survivors']),
    [failed]: () => (isFirst ? [] : ['out']),
    [reviewed]: () => ['review'],
  };
  const steps = own[Number(tournament?.uploadflg)]?.() ?? [];
  return invited ? [...steps, 'invited'] : steps;
};
