import { Injectable } from '@angular/core';
import { UiBase } from './ui-base';

/** The UI helper of popups: it has what they need and a click gate of its own. */
@Injectable({ providedIn: 'root' })
export class UtilHelperLite extends UiBase {
  protected readonly toastTime = 3000;
}
