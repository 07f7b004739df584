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
