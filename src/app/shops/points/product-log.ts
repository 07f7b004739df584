import { inject, Injectable } from '@angular/core';
import { FcmProvider } from '@app/core/push/fcm';
import { DatahelperProvider } from '@app/core/session/datahelper';

/** What people do with the items of the points shop, in the second log. */
@Injectable({ providedIn: 'root' })
export class ProductLog {
  private readonly fcm = inject(FcmProvider);
  private readonly datahelper = inject(DatahelperProvider);

  note(what: 'shop_info_view' | 'shop_buy' | 'shop_buy_done' | 'shop_qna', idx: number) {
    this.fcm.abrLog(what, this.datahelper.acct_type(), `product_id_${idx}`, this.datahelper.getMyAcctId());
  }
}
