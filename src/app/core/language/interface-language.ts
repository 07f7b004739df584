import { inject, Injectable } from '@angular/core';
import { Settings } from '@app/device/settings';
import { preferredLanguage } from '@app/device/system';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { localeTag } from './locale';
import { type Language, ParamProvider } from '../param/param';
import { DatahelperProvider } from '../session/datahelper';
import { LanguageService } from './language-service';

/** The language of everything that is written: texts, dates, and which shop the tab bar holds. */
@Injectable({ providedIn: 'root' })
export class InterfaceLanguage {
  private readonly param = inject(ParamProvider);
  private readonly settings = inject(Settings);
  private readonly translate = inject(TranslateService);
  private readonly languageService = inject(LanguageService);
  private readonly datahelperProvider = inject(DatahelperProvider);

  /** The language that the person chose, else the phone's. */
  async langInit() {
    const chosen = await this.settings.get<string>('lang');
    const language = this.known(chosen) ?? this.known(await preferredLanguage().catch(this.param.locale_ui));
    await this.use(language ?? 'en');
  }

  /** The person has chosen: all that is written follows at once. What the back end chooses by language, each tab loads anew. */
  async choose(code: Language) {
    this.settings.keep('lang', code);
    await this.use(code);
    this.datahelperProvider.refreshFeeds();
    this.datahelperProvider.setProfileRefreshFlg(true);
  }

  /** Completes when the texts are there. */
  async use(code: Language) {
    this.datahelperProvider.setDateLocale(code);
    this.languageService.setCurrentLang(code);
    this.param.locale_ui.set(code);
    this.param.cash_shop_ui.set(code === 'ko');
    document.documentElement.lang = localeTag(code);
    await firstValueFrom(this.translate.use(code));
  }

  /** Only a language that has its texts can be used: the app waits for them. */
  private known(tag: string | null): Language | undefined {
    const code = tag?.slice(0, 2).toLowerCase();
    return this.languageService.getLanguages().find((language) => language.code === code)?.code;
  }
}
