import { computed, inject, Injectable } from '@angular/core';
import { onReturn } from '@app/common/ui/near-screen';
import { HttpSendProvider } from '@app/core/api/http-send';
import { inPassing } from '@app/core/api/turns';
import { DatahelperProvider } from '@app/core/session/datahelper';

/** The tags that stories carry most these days. Without them nothing is missing. */
@Injectable({ providedIn: 'root' })
export class TrendingTags {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);

  readonly names = computed(() => this.datahelperProvider.getPostHashtagAll().map(({ hashtag }) => String(hashtag)));

  /** Learns them anew. */
  async load() {
    const { getMyAcctId, setPostHashtagAll } = this.datahelperProvider;
    const tags = await inPassing(() => this.httpSendProvider.send_post_hashtag_rank_list(getMyAcctId(), '-1'));
    if (tags) setPostHashtagAll(tags.lists);
  }

  /** For components that come after the tab, which has usually learnt them. */
  follow() {
    const learn = () => void (this.names().length || this.load());
    learn();
    onReturn(learn);
  }
}
