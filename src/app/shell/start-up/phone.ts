import { inject, Injectable } from '@angular/core';
import { InterfaceLanguage } from '@app/core/language/interface-language';
import type { OneOf } from '@app/core/one-of';
import { blockReasons, ParamProvider } from '@app/core/param/param';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { systems } from '@app/core/static/systems';
import { onPhone } from '@app/device/platform';
import { colourStatusBar, overlayStatusBar } from '@app/device/status-bar';
import { Settings } from '@app/device/settings';
import { system } from '@app/device/system';
import { AppEnvironment } from '@env';

/** The newest systems that the app no longer runs on. */
const tooOld = { android: 6, ios: 12 };

/** A part of the phone that fails keeps nobody from starting. */
const survived = <T>(part: Promise<T>) => part.catch((error) => void console.error('A part of the phone failed', error));

/** The first step of the road: the phone and the app get to know each other. */
@Injectable({ providedIn: 'root' })
export class Phone {
  private readonly param = inject(ParamProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly language = inject(InterfaceLanguage);
  private readonly settings = inject(Settings);

  /** Answers whether the app runs on this phone's system. */
  async prepare() {
    void colourStatusBar('#000000');
    void overlayStatusBar(false);
    await survived(this.settings.open());
    await Promise.all([
      survived(this.datahelperProvider.datahelpInit()),
      survived(this.datahelperProvider.initAppVersion()),
      survived(this.refresh()),
    ]);
    if (onPhone()) keepHeight();
    return this.recognise();
  }

  /** What a person may have changed on the phone while the app was away: its clock and its language. */
  refresh() {
    this.datahelperProvider.initTZ();
    return this.language.langInit();
  }

  private async recognise() {
    const { name, version } = (await survived(system())) ?? { name: 'web', version: '' };
    if (name === 'android') {
      this.param.mode.set('md');
      this.param.setAndroidVer(version);
      this.datahelperProvider.platform = systems.android;
      return this.isNewEnough(this.param.android_ver > tooOld.android, blockReasons.oldAndroid);
    }
    if (name === 'ios') {
      this.param.mode.set('ios');
      this.param.setIosVer(version);
      this.datahelperProvider.platform = systems.ios;
      return this.isNewEnough(this.param.ios_ver > tooOld.ios, blockReasons.oldIos);
    }
    return true;
  }

  private isNewEnough(recent: boolean, reason: OneOf<typeof blockReasons>) {
    if (recent || AppEnvironment.tester) return true;
    this.param.block_reason = reason;
    return false;
  }
}

/** Some web views keep the old height when the keyboard comes or goes: the app is measured anew. */
const keepHeight = () => {
  const app = document.querySelector<HTMLElement>('ion-app');
  const setHeight = (height: string) => app?.style.setProperty('height', height);
  const measure = () =>
    setTimeout(() => {
      setHeight('100%');
      setTimeout(() => setHeight(''));
    });
  new ResizeObserver(measure).observe(document.documentElement);
};
