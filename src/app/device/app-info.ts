import { App } from '@capacitor/app';
import { Capacitor } from '@capacitor/core';

/** The installed app's name, package id, version and build number; in a browser nothing is installed. */
export const appInfo = async () => (Capacitor.isNativePlatform() ? App.getInfo() : undefined);
