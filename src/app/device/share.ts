import { copyText } from './clipboard';
import { onPhone } from './platform';

type Shared = { message: string; subject: string; url: string };

/**
 * Opens the system's share sheet, as soon as there is something to share. Where there is none, the text is copied if the browser
 * allows it, and the caller says so. Nothing may be waited for between the tap and this.
 */
export async function share(coming: Promise<Shared>): Promise<'shared' | 'copied' | 'cancelled' | 'refused'> {
  if (!onPhone() && !('share' in navigator)) return copy(coming);
  const { message: text, subject: title, url } = await coming;
  if (onPhone()) {
    const { Share } = await import('@capacitor/share');
    return Share.share({ title, text, url }).then(
      () => 'shared',
      () => 'cancelled',
    );
  }
  try {
    await navigator.share({ title, text, url });
    return 'shared';
  } catch (error) {
    return (error as Error).name === 'AbortError' ? 'cancelled' : copy(coming);
  }
}

const copy = async (coming: Promise<Shared>) => {
  const copied = copyText(coming.then(({ message, url }) => `${message} ${url}`)).then(
    () => 'copied' as const,
    () => 'refused' as const,
  );
  // A link that couldn't be made is no refusal.
  await coming;
  return copied;
};
