import { inject } from '@angular/core';
import { OffsetFeed } from '@app/common/lists/offset-feed';
import { preparedAudition } from '@app/common/records/auditions';
import { notBlocked } from '@app/common/records/people';
import type { RecordOf } from '@app/core/api/layout';
import type { AuditionGenreRow } from '@app/core/api/rows';
import type { ListedAudition } from '@app/core/audition';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';

/** What lists of one category and of all categories tell of an audition. */
type Listed = RecordOf<typeof AuditionGenreRow> & { genre: string | number };

/** Auditions that are over, page by page: `ended = endedFeed((page) => …)`. */
export const endedFeed = (load: (page: number) => Promise<readonly Listed[]>) => {
  const dates = inject(DatahelperProvider);
  return new OffsetFeed<ListedAudition>({
    load: async (page) => (await load(page)).map((audition) => preparedAudition(audition, dates)),
    key: ({ idx }) => idx,
    keep: notBlocked(dates),
    cap: AppAssets.MAX_TAB_CNT,
  });
};
