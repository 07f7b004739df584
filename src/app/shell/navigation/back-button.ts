import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { backButton, launchPopup, ParamProvider } from '@app/core/param/param';
import { exitApp } from '@app/device/exit-app';
import { LoadingController } from '@ionic/angular/loading-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import { LaunchProvider } from '../start-up/launch';
import { type BackStep, backStep } from './back-step';
import { closeTop } from './close-top';

/** The back button of an Android phone. It works from the moment that someone asks for this service. */
@Injectable({ providedIn: 'root' })
export class BackButton {
  private readonly param = inject(ParamProvider);
  private readonly launch = inject(LaunchProvider);
  private readonly router = inject(Router);
  private readonly nav = inject(NavController);
  private readonly loading = inject(LoadingController);

  private readonly steps: Record<BackStep, () => unknown> = {
    back: async () => (await this.nav.pop()) || this.launch.goHome(),
    home: () => this.launch.goHome(),
    'home tab': () => this.nav.navigateForward('/tab/home', { animated: false }),
    'home from votes': () => {
      this.param.home_main_ui = launchPopup.waits;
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
    if (closeTop()) return;
    if (this.param.back_btn_flg === backButton.asksPage) return this.param.clickBackBtn();
    if (this.param.back_btn_flg !== backButton.followsRoute || (await this.loading.getTop())) return;
    return this.steps[backStep(this.router, this.param)]();
  }
}
