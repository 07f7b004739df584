import { inject, Injectable } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { type Mark, toggle } from '@app/common/records/toggle';
import { refused, type Reply } from '@app/core/api/command';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { Agency } from '@app/core/company';
import type { TextKey } from '@app/core/language/text-key';
import type { Live } from '@app/core/live';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import type { User } from '@app/core/user';

/** How a record says that this person keeps it in mind. */
export const kept = { flag: 'scrapflg', on: 2, off: 1 } as const satisfies Mark<string>;

type Scrap = (acctid: number, fromacctid: number, flag: 'A' | 'D') => Promise<Reply>;
type Texts = [done: TextKey, ended: TextKey];

/** Users keep agencies in mind, and agencies users: `scraps.agency(agency)` begins or ends it. */
@Injectable({ providedIn: 'root' })
export class Scraps {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly analytics = inject(Analytics);

  agency(agency: Live<Agency>) {
    const scrap: Scrap = (...values) => this.httpSendProvider.send_usr_scrap_biz(...values);
    return this.turn(agency, scrap, ['Biz_Scraped', 'Biz_Scrap_Canceled']);
  }

  user(user: Live<User>) {
    const scrap: Scrap = (...values) => this.httpSendProvider.send_biz_scrap_usr(...values);
    return this.turn(user, scrap, ['User_Scraped2', 'User_Scrap_Canceled2']);
  }

  private async turn<T extends Pick<User, 'acctid' | 'scrapflg'>>(one: Live<T>, scrap: Scrap, [done, ended]: Texts) {
    const me = this.datahelperProvider.getMyAcctId();
    const idx = Number(one().acctid);
    const begins = one().scrapflg !== kept.on;
    const reply = await toggle(one, kept as Mark<keyof T & string>, (on) => scrap(me, idx, on ? 'A' : 'D'));
    if (!reply) return;
    if (refused(reply)) return this.utilHelper.presentToast('Network_Error', 'middle');
    this.utilHelper.presentToast(begins ? done : ended, 'middle');
    this.analytics.count(begins ? 'added_profile_follow' : 'deleted_profile_follow', { idx });
  }
}
