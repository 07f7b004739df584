import { Capacitor } from '@capacitor/core';
import { TextZoom } from '@capacitor/text-zoom';

/** Sets the size of all text, in place of the phone's own setting. A browser has its zoom. */
export async function zoomText(percent: number) {
  if (Capacitor.isNativePlatform()) await TextZoom.set({ value: percent / 100 });
}
