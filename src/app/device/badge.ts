import { onPhone } from './platform';

let count = 0;

/** The number on the app's icon. */
const show = async (number: number) => {
  count = number;
  window.phone?.asked.push(`badge ${count}`);
  if (!onPhone()) return navigator.setAppBadge?.(count);
  const { Badge } = await import('@capawesome/capacitor-badge');
  await Badge.set({ count });
};

export const raiseBadge = () => show(count + 1);
export const clearBadge = () => show(0);
