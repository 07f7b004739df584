import { afterNextRender, ChangeDetectionStrategy, Component, inject, Injector, viewChild } from '@angular/core';
import { Router } from '@angular/router';
import { bringBackLostMedia } from '@app/common/ui/lost-media';
import { Later, type LaterFile } from '@app/common/ui/later';
import { followReviews } from './review';
import { pageOf } from '@app/core/param/pages';
import { ParamProvider } from '@app/core/param/param';
import { system } from '@app/device/system';
import { wait } from '@app/device/wait';
import { IonApp } from '@ionic/angular/ion-app';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { isPlatform } from '@ionic/core/components';
import { closeFromBrowser } from '../navigation/close-top';
import { guardSwipeBack } from '../navigation/swipe-back';
import { LaunchProvider } from '../start-up/launch';
import { settleDeeds } from '../start-up/settle';
import { markKeys } from './by-keys';
import { moveFocusWithPages } from './focus-with-pages';
import { dragWithMouse } from './mouse-drag';
import { keepPageSize } from './page-size';
import { keepPagesReadable } from './readable-pages';
import { ignoreSlidTaps } from './steady-taps';
import { heedTapsBesideLists } from './taps-beside-lists';

/** A moment after the start-up road has shown its first page, whose own pictures go first. */
const soon = (load: LaterFile): LaterFile => () => wait(1000).then(load);

/** The frame of every page. */
@Component({
  selector: 'app-root',
  imports: [IonApp, IonRouterOutlet, Later],
  template: `
    <ion-app>
      <ion-router-outlet id="main" />
      @if (param.appinit()) {
        <ng-container [appLater]="menus" />
        <ng-container [appLater]="banner" />
      }
    </ion-app>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Root {
  protected readonly param = inject(ParamProvider);
  protected readonly menus = soon(() => import('./side-menus/side-menus'));
  protected readonly banner = soon(() => import('./push-banner/push-banner'));
  private readonly pages = viewChild.required(IonRouterOutlet);

  constructor() {
    const [launch, router, injector] = [inject(LaunchProvider), inject(Router), inject(Injector)];
    this.param.isOpen = (page) => viewsOf(this.pages()).some(({ url }) => pageOf(url) === page);
    closeFromBrowser();
    keepPagesReadable();
    moveFocusWithPages();
    markKeys();
    dragWithMouse();
    ignoreSlidTaps();
    followReviews();
    settleDeeds();
    bringBackLostMedia();
    // Only where someone listens do iPhones show what is being pressed.
    document.addEventListener('touchstart', () => undefined, { passive: true });
    afterNextRender(() => {
      if (isPlatform('ios')) {
        guardSwipeBack(this.pages(), this.param, router);
        keepPageSize();
      } else {
        heedTapsBesideLists();
      }
      void launch.start();
      void system().then(async ({ name }) => {
        if (name === 'android') injector.get((await import('../navigation/back-button')).BackButton);
      });
    });
  }
}

/** Ionic keeps to itself which pages stand in a stack. */
const viewsOf = (pages: IonRouterOutlet): { url: string }[] => pages['stackCtrl'].views;
