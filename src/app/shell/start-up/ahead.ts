import { configuration } from '@app/core/api/configuration';
import { textsOf } from '@app/core/language/text-loader';
import { adapter } from '@app/hosted/adapter';

const languages = ['ko', 'en', 'zh', 'ja', 'es'];

/**
 * Asks for what every start needs while the app itself is still being made: the configuration, the texts of the phone's
 * language, and the code that knows who is signed in. The browser keeps them until the start-up road wants them.
 */
export const askAhead = () => {
  const language = languages.find((code) => navigator.language.toLowerCase().startsWith(code)) ?? 'en';
  for (const href of [configuration, textsOf(language)]) {
    const link = document.createElement('link');
    document.head.append(Object.assign(link, { rel: 'preload', as: 'fetch', crossOrigin: 'anonymous', href }));
  }
  adapter().catch(() => undefined);
};
