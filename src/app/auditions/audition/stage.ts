import { type Audition, auditionState } from '@app/core/audition';
import type { TextKey } from '@app/core/language/text-key';

type Stage = Pick<Audition, 'authflg' | 'statecd' | 'dday'>;

/** The office has approved it, or wants it changed. */
const [posted, toBeFixed] = [3, 4];

export const isPosted = ({ authflg }: Stage) => authflg === posted;
export const isRecruiting = ({ statecd }: Stage) => statecd === auditionState.open;
/** Its last day counts as running. */
export const isOver = ({ dday }: Stage) => dday < 0;

/** Why nobody can apply now, if nobody can. */
export const barrier = (audition: Stage): TextKey | undefined => {
  if (!isPosted(audition)) return 'Audition_State_Err2';
  return !isRecruiting(audition) || isOver(audition) ? 'Audition_State_Err1' : undefined;
};

/** What an audition's chip says. Only its own agency learns that the office wants it changed. */
export const stageText = (audition: Stage, isOwn: boolean): TextKey => {
  if (isOwn && audition.authflg === toBeFixed) return 'Audition_State5';
  if (!isPosted(audition)) return 'Audition_State4';
  if (!isRecruiting(audition)) return 'Audition_State3';
  return isOver(audition) ? 'Audition_State2' : 'Audition_State1';
};
