import { Injectable } from '@angular/core';
import type { Language } from '../param/param';

/** The interface languages that people can choose, and the one in use. */
@Injectable({ providedIn: 'root' })
export class LanguageService {
  readonly languages: readonly { name: string; code: Language }[] = [
    { name: '한국어', code: 'ko' },
    { name: 'English', code: 'en' },
    { name: '繁體中文', code: 'zh' },
    { name: '日本語', code: 'ja' },
    { name: 'Español', code: 'es' },
  ];
  /** The vote pages exist in these only. */
  readonly languages_qd = this.languages.filter(({ code }) => ['ko', 'en', 'ja'].includes(code));
  current_lang = 'en';

  getLanguages() {
    return this.languages;
  }

  getLanguagesQD() {
    return this.languages_qd;
  }

  setCurrentLang(code: string) {
    this.current_lang = code;
  }

  getCurrentLang() {
    return this.current_lang;
  }
}
