import { inject } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { questions } from '@app/common/thread/comments';
import { Thread } from '@app/common/thread/thread';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { Live } from '@app/core/live';
import { DatahelperProvider } from '@app/core/session/datahelper';
import type { ShopItem } from '@app/core/shop-item';
import { ProductLog } from '../points/product-log';
import type { Shop } from './shops';

/** Questions about an item, which its host answers. `asked`: a new one stands on top of them. */
export const questionsAbout = (item: Live<ShopItem>, shop: Shop, asked: () => void) => {
  const [http, analytics, log, { getMyAcctId }] = [inject(HttpSendProvider), inject(Analytics), inject(ProductLog), inject(DatahelperProvider)];
  const { idx } = item();
  return new Thread({
    about: item,
    name: `${shop.link} ${idx}`,
    kind: 'questions',
    texts: questions('Shop_QnA'),
    load: async () =>
      (await shop.questions.list(http, getMyAcctId(), idx, 0)).map((row) => ({ ...row, ddate: row.createddate })),
    create: (said) => shop.questions.create(http, { idx, ...said }),
    remove: (one) => shop.questions.remove(http, getMyAcctId(), one),
    owner: () => Number(item().hostid),
    added: ({ toidx }) => {
      if (!toidx) asked();
      item.update((now) => ({ ...now, qnacnt2: (now.qnacnt2 ?? 0) + 1 }));
      analytics.count(shop.counts.asked, { idx });
      if (shop.isLogged) log.note('shop_qna', idx);
    },
  });
};
