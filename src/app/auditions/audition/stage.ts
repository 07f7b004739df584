import { type Audition, auditionState } from '@app/core/audition';
import type { TextKey } from '@app/core/language/text-key';
import { approved, toBeChanged } from '@app/core/session/account';

type Stage = Pick<Audition, 'authflg' | 'statecd' | 'dday'>;

export const isPosted = ({ authflg }: Stage) => authflg === approved;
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
  if (isOwn && audition.authflg === toBeChanged) return 'Audition_State5';
  if (!isPosted(audition)) return 'Audition_State4';
  if (!isRecruiting(audition)) return 'Audition_State3';
  return isOver(audition) ? 'Audition_State2' : 'Audition_State1';
};
