import { provideHttpClient } from '@angular/common/http';
import { type ApplicationConfig, ErrorHandler, provideAppInitializer, provideBrowserGlobalErrorListeners, provideZonelessChangeDetection } from '@angular/core';
import { Faults } from '@app/core/api/faults';
import { openLinksOutside } from '@app/core/ui/http-link';
import { POPUPS } from '@app/core/ui/popups';
import { popups } from '@app/popups/popups';
import { provideRouter, RouteReuseStrategy, withPreloading } from '@angular/router';
import { IonicRouteStrategy, isPlatform, provideIonicAngular } from '@ionic/angular';
import { provideTranslateService } from '@ngx-translate/core';
import { provideTranslateHttpLoader } from '@ngx-translate/http-loader';
import { pageAnimation } from './navigation/page-animation';
import { Preloading } from './navigation/preloading';
import { routes } from './routes';
import { tellOfDamagedSettings } from './start-up/damaged-settings';

export const appConfig: ApplicationConfig = {
  providers: [
    provideBrowserGlobalErrorListeners(),
    provideZonelessChangeDetection(),
    { provide: ErrorHandler, useClass: Faults },
    provideHttpClient(),
    provideRouter(routes, withPreloading(Preloading)),
    provideIonicAngular({
      navAnimation: pageAnimation,
      backButtonText: '',
      backButtonIcon: isPlatform('android') ? 'arrow-back' : 'chevron-back',
      rippleEffect: false,
      hardwareBackButton: isPlatform('android'),
      swipeBackEnabled: isPlatform('ios'),
    }),
    { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
    { provide: POPUPS, useValue: popups },
    provideAppInitializer(openLinksOutside),
    tellOfDamagedSettings(),
    provideTranslateService({ loader: provideTranslateHttpLoader({ prefix: './assets/i18n/', suffix: '.json' }) }),
  ],
};
