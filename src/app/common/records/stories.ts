import type { DatahelperProvider } from '@app/core/session/datahelper';
import { faces, pictures } from './pictures';

type Story = {
  photo?: string | null;
  avatar?: string | null;
  votestr?: string | null;
  votenum?: string | null;
  enddate?: string | null;
};

/** A story with its pictures, its writer's face and its poll. */
export const preparedStory = <T extends Story>(story: T, dates: DatahelperProvider) => ({
  ...story,
  ...pictures(story.photo, 'post'),
  avatar: faces(story.avatar),
  ...numbered('votestr', story.votestr, String),
  ...numbered('votenum', story.votenum, Number),
  ...(story.enddate && {
    edate: dates.getDateStringWithoutTZDue4(story.enddate),
    voteend: dates.getLeftDays(story.enddate) <= 0,
  }),
});

/** A poll has up to five options: `votestr1` to `votestr5`, counted in `votenum1` to `votenum5`. */
const numbered = <T>(name: string, values: string | null | undefined, as: (value: string) => T) =>
  Object.fromEntries((values ? values.split(',') : []).slice(0, 5).map((value, k) => [name + (k + 1), as(value)]));
