import { openOutside } from '@app/device/browser';

/** Shows a web page that a record names in the system's browser. Anything but a web page stays closed. */
export const openWebPage = (address: string) => {
  const page = webPage(address);
  if (page) openOutside(page);
};

/** The address with everything encoded that must be; what is encoded already stays as it is. */
export const webPage = (address: string) => {
  try {
    const { protocol, href } = new URL(address.trim());
    return ['http:', 'https:'].includes(protocol) ? href : undefined;
  } catch {
    return undefined;
  }
};
