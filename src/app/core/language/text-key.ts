import type texts from '../../../assets/i18n/ko.json';

/** What names a text of the interface. Wherever a key is passed on, it has this type. */
export type TextKey = keyof typeof texts;
