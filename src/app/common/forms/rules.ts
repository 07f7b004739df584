/** Decides whether an entry may be sent. */
export type Rule = (text: string) => boolean;

export const filled: Rule = (text) => text.trim() !== '';

/** Counts as the back end does. */
export const lengthWithin = (least: number, most: number): Rule => ({ length }) => length >= least && length <= most;

/**
 * An address as the back end takes it. Any character may stand before the last letters, so that endings of four and
 * more letters pass. Who could sign up with an address can sign in with it.
 */
export const isEmail: Rule = (text) =>
  text.length <= 100 && /^[0-9a-zA-Z_.-]*@[0-9a-zA-Z]([-_.]?[0-9a-zA-Z])*.[a-zA-Z]{2,3}$/.test(text);

/** Where a mail may be sent; looser, because nothing is kept. */
export const isMailAddress: Rule = (text) => /^[a-zA-Z0-9_.+-]+@[a-zA-Z0-9-]+.[a-zA-Z0-9-.]+$/.test(text);

/** The ID by which users find each other. */
export const isNickname: Rule = (text) => /^[a-zA-Z0-9_.-]{2,20}$/.test(text);

export const isPassword: Rule = (text) => /^[a-zA-Z0-9~!@#$%^&*()\-_+=]{8,20}$/.test(text);

/** A password to sign in with. From ")" to "_" it takes more marks than a new one may have. */
export const isKnownPassword: Rule = (text) => /^[a-zA-Z0-9~!@#$%^&*()-_+=]{8,20}$/.test(text);

/** The name of an agency or a host: at least three letters, with single spaces between them. */
export const isCompanyName: Rule = (text) => text.length <= 60 && /^[a-zA-Z0-9가-힣]( ?[a-zA-Z0-9가-힣]){2,}$/.test(text);

/** Phone and registration numbers. */
export const isNumber: Rule = (text) => /^[0-9]{8,15}$/.test(text);

export const isSmsCode: Rule = (text) => /^[0-9]{6}$/.test(text);

export const isAddress: Rule = (text) => filled(text) && text.length <= 200;

/** Both days are written "YYYYMMDD". The fourteenth birthday counts. */
export const isOldEnough = (birthday: string, today: string) => Number(today) - Number(birthday) >= 140000;
