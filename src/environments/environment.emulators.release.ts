import deployment from './deployment.json';
import { settings } from './settings';

declare global {
  interface Window {
    /** Where Google's emulators listen in this run: a journey says so before the app starts. */
    emulators: { auth: string; documents: string };
  }
}

const service = `${globalThis.location?.origin ?? ''}/service`;

/** A release build as it is tried here: its hosted project is played by Google's emulators, its own back end by the local service. */
export const AppEnvironment = settings({
  ...deployment,
  production: true,
  log: false,
  tester: '',
  servername: 'live',
  cdn_url: service,
  media_url: `${service}/media`,
  firebase: { ...deployment.firebase, projectId: 'demo-zelvoria', emulators: globalThis.window?.emulators },
});
