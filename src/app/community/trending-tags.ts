import { computed, inject, Injectable } from '@angular/core';
import { claim } from '@app/core/api/calls';
import { HttpSendProvider } from '@app/core/api/http-send';
import { listTurn } from '@app/core/api/turns';
import { DatahelperProvider } from '@app/core/session/datahelper';

/** The tags that stories carry most these days. Without them nothing is missing: a failure is nobody's trouble. */
@Injectable({ providedIn: 'root' })
export class TrendingTags {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);

  readonly names = computed(() => this.datahelperProvider.getPostHashtagAll().map(({ hashtag }) => String(hashtag)));

  /** Learns them anew. */
  load() {
    return this.receive().catch((failure) => claim(failure, 'nobody'));
  }

  /** For pages that come after the tab, which has usually learnt them. */
  async loadOnce() {
    if (!this.names().length) await this.load();
  }

  private async receive() {
    const { getMyAcctId, setPostHashtagAll } = this.datahelperProvider;
    await listTurn();
    const { lists } = await this.httpSendProvider.send_post_hashtag_rank_list(getMyAcctId(), '-1');
    setPostHashtagAll(lists);
  }
}
