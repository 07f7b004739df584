import { wait } from './wait';

/** How long the keyboard takes to go: `if (hideKeyboard()) await wait(leaving)`. */
export const leaving = 240;

/** Closes the keyboard, and answers whether one was open. */
export function hideKeyboard() {
  const field = document.activeElement;
  const typing = field instanceof HTMLInputElement || field instanceof HTMLTextAreaElement;
  if (typing) field.blur();
  return typing;
}

/** Follows the phone's keyboard; a browser reports none. */
export function onKeyboard({ willShow, didHide }: { willShow: () => void; didHide: () => void }) {
  window.addEventListener('keyboardWillShow', willShow);
  window.addEventListener('keyboardDidHide', didHide);
}

/** Whoever writes puts down the next letter sooner. */
const pause = 1500;

let lastLetter = 0;
addEventListener('input', () => (lastLetter = Date.now()), { capture: true });

/** Completes when nobody is in the middle of a word, which a popup would take away. */
export async function typed() {
  while (Date.now() < lastLetter + pause) await wait(lastLetter + pause - Date.now());
}
