import { type AfterViewInit, ChangeDetectionStrategy, Component, computed, effect, inject, untracked, viewChild } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { Page } from '@app/common/page/page';
import { Pull } from '@app/common/ui/pull';
import { PushOff } from '@app/common/ui/push-off';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { ParamsubProvider } from '@app/core/param/paramsub';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { MenuController } from '@ionic/angular/menu-controller';
import { MyAgency } from '../agency/my-agency';
import { MyHost } from '../host/my-host';
import { GuestView } from './guest-view';
import { MyPerformer } from './my-performer';
import type { OwnProfile } from './own-profile';
import { SideMenu } from './side-menu';

const titles: Partial<Record<string, TextKey>> = { biz: 'Biz_Profile', host: 'Host_Profile' };

/** One's own profile, whatever kind of account one has, and the way to everything that is one's own. */
@Component({
  selector: 'app-profile',
  imports: [
    GuestView, IonContent, IonHeader, IonRefresher, IonRefresherContent, MyAgency, MyHost, MyPerformer, Pull, PushOff, TranslatePipe,
  ],
  templateUrl: './tab.html',
  styleUrl: '../../common/ui/tab-head.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ProfileTab extends Page implements AfterViewInit {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly paramsub = inject(ParamsubProvider);
  private readonly menus = inject(MenuController);
  private readonly analytics = inject(Analytics);
  protected readonly sideMenu = inject(SideMenu);
  protected readonly ass = AppAssets;

  /** The account that is signed in; 0 for a guest. */
  protected readonly acctid = computed(() => (this.datahelperProvider.isMember() ? this.datahelperProvider.getMyAcctId() : 0));
  protected readonly kind = computed(() => (this.acctid() ? this.datahelperProvider.acct_type() : 'guest'));
  protected readonly title = computed(() => titles[this.kind()] ?? 'User_Profile');
  private readonly profile = viewChild<OwnProfile>('profile');

  constructor() {
    super();
    // Also when somebody else has signed in.
    effect(() => {
      const profile = this.profile();
      untracked(() => void profile?.load());
    });
  }

  ngAfterViewInit() {
    this.param.menu_callback = async ({ type }) => this.sideMenu.choose(type);
    this.param.tab_profile_callback = () => this.profileTabRefresh();
    this.param.tab_profile_callback2 = () => void this.scrollToTop();

    this.analytics.enter('profile');
  }

  protected readonly doRefresh = async () => this.profile()?.load();

  /** Other pages have changed what this one shows. */
  private profileTabRefresh() {
    const { getProfileRefreshFlg, setProfileRefreshFlg, getMyStarRefreshFlg, setMyStarRefreshFlg } = this.datahelperProvider;
    const [all, stars] = [getProfileRefreshFlg(), getMyStarRefreshFlg()];
    setProfileRefreshFlg(false);
    setMyStarRefreshFlg(false);
    if (all) void this.profile()?.load();
    else if (stars) void this.profile()?.loadStars?.();
  }

  protected async menuUI() {
    this.utilHelper.btnFeedback();
    await this.paramsub.callMenuReload();
    await this.menus.open('profilemenu');
  }
}
