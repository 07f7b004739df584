import { InjectionToken } from '@angular/core';

/** Opens the pending target. The shell provides it, and it is asked for only when a message is opened. */
export const PUSH_OPENER = new InjectionToken<(source: 'fcm' | 'branch') => unknown>('push opener');
