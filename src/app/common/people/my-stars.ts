import { inject, Injectable } from '@angular/core';
import { listTurn } from '@app/core/api/calls';
import { HttpSendProvider } from '@app/core/api/http-send';
import { ListRecords } from '@app/core/api/list-records';
import { DatahelperProvider } from '@app/core/session/datahelper';

/** Whom this person is a fan of. Only users are; everybody's marks come from `getMyStarIdx` of the data helper. */
@Injectable({ providedIn: 'root' })
export class MyStars {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);

  /** Learns them anew. */
  async load() {
    const { acct_type, getMyAcctId, setMyStarList } = this.datahelperProvider;
    if (acct_type() !== 'usr' || !getMyAcctId()) return;
    await listTurn();
    try {
      const rows = await this.httpSendProvider.send_usr_scrap_list_usr(getMyAcctId());
      setMyStarList(ListRecords.ScrapUserRow.fromJson(rows).lists);
    } catch {
      // Those that are known stay.
    }
  }
}
