/** The file with a language's texts. */
export const textsOf = (code: string) => `./assets/i18n/${code}.json`;
