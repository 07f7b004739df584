import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { ParamProvider } from '@app/core/param/param';
import { Modals } from '@app/core/ui/modals';
import { exitApp } from '@app/device/exit-app';
import { ActionSheetController } from '@ionic/angular/action-sheet-controller';
import { LoadingController } from '@ionic/angular/loading-controller';
import { MenuController } from '@ionic/angular/menu-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { PopoverController } from '@ionic/angular/popover-controller';
import { Platform } from '@ionic/angular/platform';
import { LaunchProvider } from '../start-up/launch';
import { type BackStep, backStep } from './back-step';

/** The back button of an Android phone. It works from the moment that someone asks for this service. */
@Injectable({ providedIn: 'root' })
export class BackButton {
  private readonly param = inject(ParamProvider);
  private readonly launch = inject(LaunchProvider);
  private readonly router = inject(Router);
  private readonly nav = inject(NavController);
  private readonly menus = inject(MenuController);
  private readonly loading = inject(LoadingController);
  private readonly popovers = inject(PopoverController);
  private readonly modals = inject(Modals);
  private readonly sheets = inject(ActionSheetController);

  private readonly steps: Record<BackStep, () => unknown> = {
    back: async () => (await this.nav.pop()) || this.launch.goHome(),
    home: () => this.launch.goHome(),
    'home tab': () => this.nav.navigateForward('/tab/home', { animated: false }),
    'home from votes': () => {
      this.param.home_main_ui = 2;
      return this.launch.goHome();
    },
    login: () => this.nav.navigateRoot('/login', { replaceUrl: true }),
    exit: exitApp,
    nothing: () => undefined,
  };

  constructor() {
    // Above Ionic's own handlers, so that they don't run.
    inject(Platform).backButton.subscribeWithPriority(9000, () => this.press());
  }

  private async press() {
    const over = (await this.popovers.getTop()) ?? (await this.modals.getTop());
    if (over) return over.dismiss();
    const menu = await this.menus.getOpen();
    if (menu) return menu.close();
    const sheet = await this.sheets.getTop();
    if (sheet) return sheet.dismiss();

    if (this.param.back_btn_flg === 5) return this.param.clickBackBtn();
    if (this.param.back_btn_flg !== 1 || (await this.loading.getTop())) return;
    return this.steps[backStep(this.router.url, this.param)]();
  }
}
