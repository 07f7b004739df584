import type { TextKey } from '@app/core/language/text-key';
import { barrier, stageText } from './stage';

it.each<[authflg: number, statecd: string, dday: number, own: TextKey, others: TextKey, barrier?: TextKey]>([
  [3, 'A', 4, 'Audition_State1', 'Audition_State1'],
  [3, 'A', 0, 'Audition_State1', 'Audition_State1'],
  [3, 'A', -1, 'Audition_State2', 'Audition_State2', 'Audition_State_Err1'],
  [3, 'D', 4, 'Audition_State3', 'Audition_State3', 'Audition_State_Err1'],
  [2, 'A', 4, 'Audition_State4', 'Audition_State4', 'Audition_State_Err2'],
  [4, 'A', 4, 'Audition_State5', 'Audition_State4', 'Audition_State_Err2'],
])('reviewed %i, state "%s", %i days left: its agency reads %s, others %s', (authflg, statecd, dday, own, others, missing) => {
  const audition = { authflg, statecd, dday };
  expect([stageText(audition, true), stageText(audition, false), barrier(audition)]).toEqual([own, others, missing]);
});
