import { onPhone } from './platform';

/** The light tick of a choice under the finger. */
export async function tick() {
  window.phone?.asked.push('tick');
  if (!onPhone()) return void navigator.vibrate?.(10);
  const { Haptics } = await import('@capacitor/haptics');
  await Haptics.selectionStart();
  await Haptics.selectionChanged();
  await Haptics.selectionEnd();
}
