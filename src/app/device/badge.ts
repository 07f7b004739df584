import { onPhone } from './platform';

let count = 0;

const show = async (number: number) => {
  count = number;
  window.phone?.asked.push(`badge ${count}`);
  if (!onPhone()) return navigator.setAppBadge?.(count);
  const { Badge } = await import('@capawesome/capacitor-badge');
  await Badge.set({ count });
};

/** The number on the app's icon. Some home screens have none, which is no one's trouble. */
export const raiseBadge = () => show(count + 1).catch(() => undefined);
export const clearBadge = () => show(0).catch(() => undefined);
