import { ChangeDetectionStrategy, ChangeDetectorRef, Component, computed, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationStart, Router } from '@angular/router';
import { SessionStart } from '@app/common/session/session-start';
import { inBackground } from '@app/core/api/turns';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { communityMenu, profileMenu } from '@app/core/param/menus';
import { ParamProvider, scopes } from '@app/core/param/param';
import { ParamsubProvider } from '@app/core/param/paramsub';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonMenu } from '@ionic/angular/ion-menu';
import { filter } from 'rxjs';

type Row = {
  /** What the tab page that owns the menu is told. */
  type: number;
  label: TextKey;
  icon: string;
  new?: boolean;
  /** Still worth a mark of its own. */
  fresh?: boolean;
};

/** The menus of the own profile and of the community tab. They only report which row was tapped. */
@Component({
  selector: 'app-side-menus',
  imports: [IonContent, IonFooter, IonHeader, IonMenu, TranslatePipe],
  templateUrl: './side-menus.html',
  styleUrl: './side-menus.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class SideMenus {
  protected readonly param = inject(ParamProvider);
  protected readonly datahelper = inject(DatahelperProvider);
  private readonly session = inject(SessionStart);
  protected readonly ass = AppAssets;
  protected readonly profile = profileMenu;
  protected readonly community = communityMenu;
  protected readonly scopes = scopes;

  protected readonly profileRows = computed((): Row[] => {
    const { acct_type, getMissionData } = this.datahelper;
    const { cash_shop_ui, cash_shop_new, new_badge } = this.param;
    const kind = acct_type();
    const user = kind === 'usr';
    const rows: [shown: boolean, row: Row][] = [
      [user, { type: profileMenu.mailbox, label: 'Mail_Box', icon: AppAssets.spbox, new: new_badge.mail_all() > 0 }],
      [
        user && cash_shop_ui(),
        { type: profileMenu.storeOrders, label: 'My_Cash_Buy_List', icon: AppAssets.shop_buylist, new: cash_shop_new() > 0 },
      ],
      [user, { type: profileMenu.pointsOrders, label: 'My_Buy_List', icon: AppAssets.shop_buylist }],
      [getMissionData().active === 1, { type: profileMenu.missions, label: 'Mission_Title', icon: AppAssets.mission, fresh: true }],
      [user || kind === 'biz', { type: profileMenu.auditions, label: 'Audition_List', icon: AppAssets.audition_out }],
      [
        user || kind === 'biz' || kind === 'host',
        { type: profileMenu.talks, label: 'Zelvoria_Talk', icon: AppAssets.talk_out, new: new_badge.chat_all() > 0 },
      ],
      [user || kind === 'biz', { type: profileMenu.share, label: 'Profile_Share', icon: AppAssets.share_bk }],
      [true, { type: profileMenu.magazine, label: 'Magazine', icon: AppAssets.magazine, fresh: true }],
    ];
    return rows.filter(([shown]) => shown).map(([, row]) => row);
  });

  /** Users and hosts have star pieces. */
  protected readonly hasStarPieces = computed(() => ['usr', 'host'].includes(this.datahelper.acct_type()));

  constructor() {
    const view = inject(ChangeDetectorRef);
    inject(ParamsubProvider).menu_reload_callback = () => view.markForCheck();
    // What a link or a message opens comes up in front of them.
    const leaving = inject(Router).events.pipe(filter((event) => event instanceof NavigationStart), takeUntilDestroyed());
    leaving.subscribe(() => void this.param.closeMenu());
  }

  /** A host may have given star pieces back meanwhile. */
  protected learnBalance() {
    if (this.hasStarPieces()) void inBackground(() => this.session.begin());
  }
}
