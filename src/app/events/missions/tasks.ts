import type { RecordOf } from '@app/core/api/layout';
import type { InstantMissionRow } from '@app/core/api/rows';

/** How far somebody is with a mission, as the back end says. */
export type Progress = RecordOf<typeof InstantMissionRow>;

const isDone = ({ progresscnt, endcnt }: Progress) => progresscnt > 0 && endcnt > 0 && progresscnt >= endcnt;

/** Every mission that is done is a point, also one that the app's own list doesn't know. */
export const pointsOf = (progress: readonly Progress[]) => progress.filter(isDone).length;

/** How far the mission with this id is. One of which the back end says nothing hasn't begun. */
export const taskState = (eventid: string, progress: readonly Progress[]) => {
  const row = progress.findLast((one) => one.eventid && one.eventid === Number(eventid));
  const percent = row?.endcnt ? Math.min(100, Math.round((row.progresscnt / row.endcnt) * 100)) : 0;
  return { percent, done: !!row && isDone(row) };
};
