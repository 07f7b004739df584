import { inject, Injectable } from '@angular/core';
import { Entries } from '@app/common/records/entries';
import { HttpSendProvider } from '@app/core/api/http-send';
import { ParamProvider } from '@app/core/param/param';
import type { SurvivalRanking } from '@app/core/param/records/challenges';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';

/** The ranking of a survival challenge, the best first. */
@Injectable({ providedIn: 'root' })
export class SurvivalRankings {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly param = inject(ParamProvider);
  private readonly entries = inject(Entries);

  /** The page that follows the first `offset` entries. */
  async page(challenge: number, offset: number) {
    return (await this.httpSendProvider.send_tournament_rank_list(this.datahelperProvider.getMyAcctId(), challenge, offset)).lists;
  }

  /** Opens its page once there is something to show. While votes are counted, the person is told so instead. */
  async open(record: Omit<SurvivalRanking, 'data'>) {
    const isHere = this.param.stay();
    const rows = await this.page(record.challenge_data.idx, 0);
    if (!isHere()) return;
    this.utilHelper.btnFeedback();
    await this.param.openPage('chall/rank', { ...record, data: rows.map((row) => this.entries.take(row)) });
  }
}
