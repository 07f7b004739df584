import { onPhone } from './platform';

/** Sets the size of all text, in place of the device's own setting. */
export async function zoomText(percent: number) {
  if (!onPhone()) {
    document.documentElement.style.fontSize = percent === 100 ? '' : `${percent}%`;
    return;
  }
  const { TextZoom } = await import('@capacitor/text-zoom');
  await TextZoom.set({ value: percent / 100 });
}
