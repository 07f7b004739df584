import { inject, Injectable } from '@angular/core';
import { claim } from '@app/core/api/calls';
import type { Live } from '@app/core/live';
import { ParamProvider } from '@app/core/param/param';
import { approved } from '@app/core/session/account';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import type { User } from '@app/core/user';
import { Talents } from './talents';

/** Agencies talk to performers, once the team has approved them. */
@Injectable({ providedIn: 'root' })
export class CastingTalk {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly talents = inject(Talents);
  private readonly param = inject(ParamProvider);

  /** Completes with whether the talk opens. */
  async open(user: Live<User>) {
    if (this.datahelperProvider.getAuthFlg() !== approved) {
      this.utilHelper.presentToast('Need_Biz_Profile_Info_2', 'middle');
      return false;
    }
    // Talks go by an id that not every record has.
    if (!user().uid) await this.talents.learn(user).catch(claim);
    if (user().uid) return this.param.openPage('chat', { data: user(), prev_page: 'user/profile' });
    this.utilHelper.presentToast('Network_Error', 'middle');
    return false;
  }
}
