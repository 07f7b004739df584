import { App } from '@capacitor/app';

/** Ends the app. A browser's page stays. */
export const exitApp = () => App.exitApp().catch(() => undefined);
