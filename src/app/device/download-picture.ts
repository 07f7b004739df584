import { fit, read } from './media-library';
import { onPhone } from './platform';

/** A picture of another web site as a JPEG data URL. On a phone the system fetches it, because sites keep pages out. */
export async function downloadPicture(address: string) {
  // Escapes what needs it and keeps the escapes that are there.
  const { href } = new URL(address, location.href);
  return fit(await (onPhone() ? viaSystem(href) : read(href)), { width: 900, height: 900 });
}

async function viaSystem(url: string) {
  const { CapacitorHttp } = await import('@capacitor/core');
  const { status, data } = await CapacitorHttp.get({ url, responseType: 'blob' });
  if (status !== 200) throw new Error(`status ${status}`);
  return read(`data:;base64,${data}`);
}
