import { AppEnvironment } from '@env';
import { openOutside } from './browser';
import { onIphone, onPhone } from './platform';

/** The address of a picture that shows a place, such as "37.48,126.99", in the middle of its neighbourhood. */
export const mapPicture = (place: string) => {
  const { map_url, map_key, cdn_url } = AppEnvironment;
  const markers = `icon:${cdn_url}/marker_orange.png|${place}`;
  return `${map_url}?${new URLSearchParams({ center: place, zoom: '15', size: '480x270', scale: '2', markers, key: map_key })}`;
};

/** Shows a place in the phone's map app. A browser has none: the picture opens on its own. */
export const openMap = (place: string) => {
  window.phone?.asked.push(`map ${place}`);
  if (!onPhone()) return openOutside(mapPicture(place));
  openOutside(encodeURI(onIphone() ? `maps:?q=${place}` : `geo:${place}`));
};
