import { inject, Injectable } from '@angular/core';
import { refused } from '@app/core/api/command';
import { HttpSendProvider } from '@app/core/api/http-send';
import { inPassing } from '@app/core/api/turns';
import type { TextKey } from '@app/core/language/text-key';
import type { Live } from '@app/core/live';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import type { User } from '@app/core/user';
import { fan, toggle } from '../records/toggle';

/** How many stars a person may have. */
const most = 30;

/** Whom this person is a fan of. Only users are; everybody's marks come from `getMyStarIdx` of the data helper. */
@Injectable({ providedIn: 'root' })
export class MyStars {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);

  /** Learns them anew. */
  async load() {
    const { acct_type, getMyAcctId, setMyStarList } = this.datahelperProvider;
    if (acct_type() !== 'usr' || !getMyAcctId()) return;
    const rows = await inPassing(() => this.httpSendProvider.send_usr_scrap_list_usr(getMyAcctId()));
    if (rows) setMyStarList(rows);
  }

  /** Becomes a fan of a user, or stops being one. What is for fans only comes and goes with it. */
  async toggle(user: Live<User>) {
    const { getMyAcctId, getMyStarIdx, addMyStar, delMyStar, setMyStarRefreshFlg } = this.datahelperProvider;
    const { acctid, usrscrapflg } = user();
    const becomesFan = usrscrapflg !== fan.on;
    if (becomesFan && getMyStarIdx().length >= most) return this.say('My_Star_Already30');
    const me = getMyAcctId();
    const reply = await toggle(user, fan, (on) => this.httpSendProvider.send_usr_scrap_usr(me, acctid, on ? 'A' : 'D'));
    if (!reply) return;
    if (refused(reply)) return this.say('Scrap_Users_Fail');
    (becomesFan ? addMyStar : delMyStar)(user());
    setMyStarRefreshFlg(true);
    this.say(becomesFan ? 'Scrap_Users_Done' : 'Scrap_Users_Cancel_Done');
  }

  private say(key: TextKey) {
    this.utilHelper.presentToast(key, 'middle');
  }
}
