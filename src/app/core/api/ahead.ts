import { textsOf } from '@app/core/language/texts-of';
import { recall, remember } from '@app/device/memory';
import { session, signedIn } from '@app/hosted/signed-in';
import { configuration } from './configuration';

/** A file that is read, or a command that changes nothing. */
export type Question = {
  url: string;
  /** Who is signed in isn't kept with it: `masterid` is filled in when it is asked. */
  command?: { cmd: number; data: { masterid?: string } };
  /** The day on which home asked for it. On another day it may invite people to something first. */
  day?: string;
};

export const today = () => new Date().toDateString();

declare global {
  interface Window {
    /** Answers on their way, by what was asked. The app finds them here, whatever file it comes in. */
    ahead?: Map<string, Promise<unknown>>;
  }
}

/** So long an answer counts as new. */
const fresh = 15_000;
const languages = ['ko', 'en', 'zh', 'ja', 'es'];

/** What the last start asked for first, and the picture that it showed first. */
const kept = { questions: 'ahead.questions', picture: 'ahead.picture' };

const isQuestion = (one: unknown): one is Question => typeof (one as Question | null)?.url === 'string';

/** Nothing after a first start, nor when it is damaged: this start is slower then, and nothing else. */
const keptQuestions = () => {
  const questions = recall<unknown>(kept.questions);
  return Array.isArray(questions) && questions.every(isQuestion) ? questions : undefined;
};

/** What everybody's first start reads. */
const always = (): Question[] => {
  const language = languages.find((code) => navigator.language.toLowerCase().startsWith(code)) ?? 'en';
  return [{ url: configuration }, { url: textsOf(language) }];
};

const wordsOf = ({ url, command }: Question) => url + JSON.stringify(command ?? '');

/** As it is asked now, unless that day is over or nobody is signed in any more. */
const current = ({ url, command, day }: Question): Question | undefined => {
  if (day && day !== today()) return undefined;
  if (command?.data.masterid === undefined) return { url, command };
  const masterid = signedIn()?.person.uid;
  return masterid ? { url, command: { ...command, data: { masterid } } } : undefined;
};

const ask = async ({ url, command }: Question) => {
  const proof = session();
  const headers = { 'Content-Type': 'application/json', ...(proof && { Authorization: `Bearer ${proof}` }) };
  const answer = await fetch(url, command && { method: 'POST', headers, body: JSON.stringify(command) });
  if (!answer.ok) throw new Error(`${url} answered ${answer.status}`);
  return answer.json();
};

/**
 * Asks for what the last start asked for first, while the app itself is still on its way. Commands follow one another, in
 * the order in which the app sends them.
 */
export const askAhead = () => {
  let turn: Promise<unknown> = Promise.resolve();
  window.ahead = new Map();
  for (const question of (keptQuestions() ?? always()).map(current)) {
    if (!question) continue;
    const answer = question.command ? (turn = turn.then(() => ask(question))) : ask(question);
    // Whoever wants it is told.
    answer.catch(() => undefined);
    window.ahead.set(wordsOf(question), answer);
  }
  setTimeout(() => window.ahead?.clear(), fresh);
  // The app's code goes first on a slow line.
  addEventListener('DOMContentLoaded', () => (picture.src = recall(kept.picture) ?? ''));
};

/** The answer, if it was asked for ahead. It is given once. */
export const takeAhead = (question: Question) => {
  const answer = window.ahead?.get(wordsOf(question));
  window.ahead?.delete(wordsOf(question));
  return answer;
};

export const keepAhead = (questions: readonly Question[]) => remember(kept.questions, questions);

const picture = new Image();

/** Loads the picture that is seen first while its place in the page is still being made; from the next start on, earlier. */
export const loadAhead = (address: string) => {
  picture.src = address;
  remember(kept.picture, address);
};
