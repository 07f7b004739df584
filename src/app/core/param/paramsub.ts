import { Injectable } from '@angular/core';
import { callSlot, type Slot } from './slot';

/** Through it any page asks the root to redraw its side menus. */
@Injectable({ providedIn: 'root' })
export class ParamsubProvider {
  menu_reload_callback?: Slot<{ flag: true }>;

  callMenuReload = () => callSlot(this.menu_reload_callback, { flag: true }, 'tab callback err');
}
