import { copyText } from './clipboard';
import { onPhone } from './platform';

export type Shared = { message: string; subject: string; url: string };

/** Opens the system's share sheet. Where there is none, the text is copied, and the caller says so. */
export async function share({ message, subject, url }: Shared): Promise<'shared' | 'copied' | 'cancelled'> {
  const content = { title: subject, text: message, url };
  try {
    if (onPhone()) {
      const { Share } = await import('@capacitor/share');
      await Share.share(content);
      return 'shared';
    }
    if ('share' in navigator) {
      await navigator.share(content);
      return 'shared';
    }
  } catch {
    return 'cancelled';
  }
  await copyText(`${message} ${url}`);
  return 'copied';
}
