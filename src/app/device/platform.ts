interface NativeBridge {
  isNativePlatform(): boolean;
  getPlatform(): 'android' | 'ios' | 'web';
  isPluginAvailable(name: string): boolean;
}

/** The phone puts its bridge into the web view before the app starts; a browser has none. */
const bridge = (): NativeBridge | undefined => {
  const { Capacitor } = globalThis as { Capacitor?: NativeBridge };
  return Capacitor?.isNativePlatform() ? Capacitor : undefined;
};

export const onPhone = () => bridge() !== undefined;
export const onIphone = () => bridge()?.getPlatform() === 'ios';
export const hasPlugin = (name: string) => !!bridge()?.isPluginAvailable(name);
