import type { CapacitorConfig } from '@capacitor/cli';

const config: CapacitorConfig = {
  appId: 'com.zelvoria.app',
  appName: 'Zelvoria',
  webDir: 'release',
  backgroundColor: '#14101f',
  experimental: {
    // Two packages of the iOS project would else claim one name.
    ios: { spm: { packageOptions: { '@capacitor-firebase/messaging': { symlink: true } } } },
  },
  plugins: {
    // The app hides it when its first page stands.
    SplashScreen: { launchAutoHide: false, backgroundColor: '#14101f' },
    // White signs, because the bars are black.
    StatusBar: { style: 'DARK' },
    SystemBars: { style: 'DARK' },
    // While the app is open it shows its own banner.
    FirebaseMessaging: { presentationOptions: ['badge', 'sound'] },
  },
};

export default config;
