import { provideHttpClient, withInterceptors, withNoXsrfProtection } from '@angular/common/http';
import {
  type ApplicationConfig, ErrorHandler, inject, Injector, provideAppInitializer, provideBrowserGlobalErrorListeners,
  provideZonelessChangeDetection, runInInjectionContext,
} from '@angular/core';
import {
  provideRouter, RouteReuseStrategy, withDisabledInitialNavigation, withNavigationErrorHandler, withPreloading,
} from '@angular/router';
import { answeredAhead } from '@app/core/api/answered-ahead';
import { Faults } from '@app/core/api/faults';
import { textLoader } from '@app/core/language/text-loader';
import { PUSH_OPENER } from '@app/core/push/push-opener';
import { PHOTO_STORE } from '@app/core/talk/photo-store';
import { openLinksOutside } from '@app/core/ui/http-link';
import { POPUPS } from '@app/core/ui/popups';
import { UtilHelper } from '@app/core/ui/util-helper';
import { Settings } from '@app/device/settings';
import { wait } from '@app/device/wait';
import { popups } from '@app/popups/popups';
import { IonicRouteStrategy } from '@ionic/angular/ionic-route-strategy';
import { NavController } from '@ionic/angular/nav-controller';
import { isPlatform } from '@ionic/core/components';
import { provideTranslateService } from '@ngx-translate/core';
import { provideIonic } from './ionic';
import { pageAnimation } from './navigation/page-animation';
import { PageHistory } from './navigation/page-history';
import { Preloading } from './navigation/preloading';
import { ownPopups } from './own-popups';
import { answerConsole } from './root/console';
import { routes } from './routes';
import { tellOfDamagedSettings } from './start-up/damaged-settings';
import { LaunchProvider } from './start-up/launch';

export const appConfig: ApplicationConfig = {
  providers: [
    provideBrowserGlobalErrorListeners(),
    provideZonelessChangeDetection(),
    { provide: ErrorHandler, useClass: Faults },
    // Commands prove their sender by themselves. Looking for a cookie would hold each of them up.
    provideHttpClient(withInterceptors([answeredAhead]), withNoXsrfProtection()),
    // The start-up road opens the first page, whatever the address says.
    provideRouter(
      routes,
      withPreloading(Preloading),
      withDisabledInitialNavigation(),
      // A page whose code can't be fetched: the person stays where they are, and is told why.
      withNavigationErrorHandler(() => inject(UtilHelper).presentToast('Network_Error', 'middle')),
    ),
    provideIonic({
      navAnimation: pageAnimation,
      backButtonText: '',
      backButtonIcon: isPlatform('android') ? 'arrow-back' : 'chevron-back',
      rippleEffect: false,
      hardwareBackButton: isPlatform('android'),
      swipeBackEnabled: isPlatform('ios'),
    }),
    { provide: NavController, useClass: PageHistory },
    { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
    { provide: PUSH_OPENER, useFactory: pushOpener },
    { provide: PHOTO_STORE, useFactory: photoStore },
    { provide: POPUPS, useValue: { ...popups, ...ownPopups } },
    provideAppInitializer(openLinksOutside),
    // They are read while the app is still being made.
    provideAppInitializer(() => void inject(Settings).open()),
    tellOfDamagedSettings(),
    provideAppInitializer(answerConsole),
    // Between making the services and the first page, a slow phone can draw.
    provideAppInitializer(() => wait(0)),
    provideTranslateService({ loader: textLoader }),
  ],
};

/** Messages come in before the launch service exists, and it listens to them itself. */
function pushOpener() {
  const injector = inject(Injector);
  return (source: 'fcm' | 'branch') => injector.get(LaunchProvider).navigateToPushPage2(source);
}

/** Its code comes with the first photo. */
function photoStore() {
  const injector = inject(Injector);
  return async (picture: string) => {
    const { MediaUpload } = await import('@app/common/media/upload');
    const [name] = (await runInInjectionContext(injector, () => new MediaUpload('chats')).photos([picture])) ?? [];
    return name;
  };
}
