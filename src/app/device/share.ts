import { copyText } from './clipboard';
import { onPhone } from './platform';

export type Shared = { message: string; subject: string; url: string };

/** Opens the system's share sheet. Where there is none, the text is copied if the browser allows it, and the caller says so. */
export async function share({ message, subject, url }: Shared): Promise<'shared' | 'copied' | 'cancelled' | 'refused'> {
  const content = { title: subject, text: message, url };
  if (onPhone()) {
    const { Share } = await import('@capacitor/share');
    return Share.share(content).then(
      () => 'shared',
      () => 'cancelled',
    );
  }
  try {
    await navigator.share(content);
    return 'shared';
  } catch (error) {
    if ((error as Error).name === 'AbortError') return 'cancelled';
    return copyText(`${message} ${url}`).then(
      () => 'copied',
      () => 'refused',
    );
  }
}
