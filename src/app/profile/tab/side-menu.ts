import { inject, Injectable } from '@angular/core';
import { Gate } from '@app/common/gates/gate';
import { profileMenu } from '@app/core/param/menus';
import { origins } from '@app/core/param/origins';
import { ParamProvider } from '@app/core/param/param';
import type { AcctType } from '@app/core/session/account';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import { NavController } from '@ionic/angular/nav-controller';
import { ProfileMenu } from '../profile-menu';

type Entry = { go: () => unknown; only?: readonly AcctType[] };

const from = 'tab/profile';
/** The side menu moves out before something else comes. */
const closed = 100;

/** What the rows of the profile's side menu do, by the numbers that they report. Those without `only` are for guests too. */
@Injectable({ providedIn: 'root' })
export class SideMenu {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly navigation = inject(NavController);
  private readonly param = inject(ParamProvider);
  private readonly gate = inject(Gate);
  private readonly menu = inject(ProfileMenu);

  private readonly entries: Partial<Record<number, Entry>> = {
    [profileMenu.settings]: { go: () => this.param.openPage('config', { prev_page: from }) },
    [profileMenu.starPieces]: { go: () => this.page('/spbox'), only: ['usr', 'host'] },
    [profileMenu.balance]: { go: () => this.page('/spbox'), only: ['usr', 'host'] },
    [profileMenu.mailbox]: { go: () => this.param.openPage('mailbox', { prev_page: from }), only: ['usr'] },
    [profileMenu.notifications]: { go: () => this.page('/notify'), only: ['usr', 'biz', 'host'] },
    [profileMenu.stars]: { go: () => this.page('/scrap-userlist'), only: ['usr', 'biz'] },
    [profileMenu.pointsOrders]: { go: () => this.page('/my-buylist'), only: ['usr'] },
    [profileMenu.auditions]: { go: () => this.page('/scrap-audition'), only: ['usr', 'biz'] },
    [profileMenu.talks]: { go: () => this.page('/activ'), only: ['usr', 'biz', 'host'] },
    [profileMenu.share]: { go: () => setTimeout(() => this.share(), closed), only: ['usr', 'biz', 'host'] },
    [profileMenu.missions]: { go: () => this.datahelperProvider.getMissionData().active === 1 && this.page('/mission-list') },
    [profileMenu.magazine]: { go: () => this.page('/util/magazine') },
    [profileMenu.storeOrders]: { go: () => this.param.openPage('cashshop/my-buylist', { prev_page: from }), only: ['usr'] },
  };

  choose(type: number) {
    const entry = this.entries[type];
    if (!entry || !this.param.tab_ui_didenter || (entry.only && !this.gate.only(entry.only, origins.profile))) return;
    this.utilHelper.btnFeedback();
    entry.go();
  }

  /** Shares the own profile. */
  share() {
    const { acct_type, getMyAcctId, getMyName, getMyAvatar } = this.datahelperProvider;
    const kind = acct_type() as 'usr' | 'biz' | 'host';
    return this.menu.share({ kind, acctid: getMyAcctId(), name: getMyName(), image: getMyAvatar() });
  }

  private page(route: string) {
    return this.navigation.navigateForward(route);
  }
}
