// First: a development build plays a phone in the browser, and the page framework must find it.
import '@env';
import { bootstrapApplication } from '@angular/platform-browser';
import { appConfig } from '@app/shell/app.config';
import { Root } from '@app/shell/root/root';

bootstrapApplication(Root, appConfig).catch((error) => console.error(error));
