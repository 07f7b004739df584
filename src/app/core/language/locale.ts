/** The language as browsers and translators know it. Our Chinese is Taiwan's, in traditional characters. */
export const localeTag = (language: string) => (language === 'zh' ? 'zh-TW' : language);
