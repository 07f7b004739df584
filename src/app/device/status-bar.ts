import { onPhone } from './platform';

const plugin = () => import('@capacitor/status-bar');

export async function colourStatusBar(color: string) {
  if (!onPhone()) return;
  const { StatusBar } = await plugin();
  await StatusBar.setBackgroundColor({ color });
}

/** Whether the page reaches under the status bar. */
export async function overlayStatusBar(overlay: boolean) {
  if (!onPhone()) return;
  const { StatusBar } = await plugin();
  await StatusBar.setOverlaysWebView({ overlay });
}
