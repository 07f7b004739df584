// First: a development build plays a phone in the browser, and the page framework must find it.
import { AppEnvironment } from '@env';
import { bootstrapApplication } from '@angular/platform-browser';
import { appConfig } from '@app/shell/app.config';
import { onPhone } from '@app/device/platform';
import { Root } from '@app/shell/root/root';

if (!AppEnvironment.log) console.log = () => undefined;
// A browser then starts the app without a network; a phone has all of it anyway.
if (AppEnvironment.production && !onPhone()) {
  navigator.serviceWorker?.register('ngsw-worker.js').catch(() => undefined);
}

// Reading the app and starting it are long tasks on a slow phone. Between them it can draw.
setTimeout(() => {
  bootstrapApplication(Root, appConfig).catch((error) => console.error(error));
});
