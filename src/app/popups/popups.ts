import type { POPUPS } from '@app/core/ui/popups';
import type { InjectionToken } from '@angular/core';

type Popups = typeof POPUPS extends InjectionToken<infer T> ? T : never;

/** Every popup of the app. */
export const popups: Popups = {};
