import { InjectionToken } from '@angular/core';

/** Puts a photo of this phone into the media host and answers its name there, or nothing when that fails. The shell provides it. */
export const PHOTO_STORE = new InjectionToken<(picture: string) => Promise<string | undefined>>('photo store');
