import { TestBed } from '@angular/core/testing';
import { Settings } from '@app/device/settings';
import { provideTranslateService } from '@ngx-translate/core';
import { DatahelperProvider } from '../session/datahelper';
import { InterfaceLanguage } from './interface-language';

it.each([
  ['the chosen one', 'ja', 'es-MX', 'ja'],
  ["the phone's", null, 'zh-Hant-TW', 'zh-TW'],
  ["the phone's, when the chosen one has no texts", 'fr', 'es-MX', 'es'],
  ['English, when neither has', 'fr', 'de-DE', 'en'],
])('speaks %s', async (_, chosen, phone, spoken) => {
  vi.spyOn(navigator, 'language', 'get').mockReturnValue(phone);
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: Settings, useValue: { get: async () => chosen } },
      { provide: DatahelperProvider, useValue: { setDateLocale: vi.fn() } },
    ],
  });
  await TestBed.inject(InterfaceLanguage).langInit();
  expect(document.documentElement.lang).toBe(spoken);
});
