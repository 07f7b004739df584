import { TestBed } from '@angular/core/testing';
import { InterfaceLanguage } from '@app/core/language/interface-language';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { Settings } from '@app/device/settings';
import { Phone } from './phone';

it.each(['open', 'datahelpInit', 'initAppVersion', 'langInit'])('the app starts on a phone that fails at "%s"', async (broken) => {
  vi.spyOn(console, 'error').mockReturnValue();
  const part = (name: string) => async () => {
    if (name === broken) throw new Error('No such plugin');
  };
  const datahelper = { datahelpInit: part('datahelpInit'), initAppVersion: part('initAppVersion'), initTZ: () => undefined };
  TestBed.configureTestingModule({
    providers: [
      { provide: Settings, useValue: { open: part('open') } },
      { provide: DatahelperProvider, useValue: datahelper },
      { provide: InterfaceLanguage, useValue: { langInit: part('langInit') } },
    ],
  });
  expect(await TestBed.inject(Phone).prepare()).toBe(true);
});
