import { Injectable } from '@angular/core';
import type { NaverKit } from '@app/device/kits/kits';

/** The Naver sign-in kit as pages use it. */
@Injectable({ providedIn: 'root' })
export class NaverLoginBridge {
  declare login: NaverKit['login'];
  declare logout: NaverKit['logout'];
  declare unlinkApp: NaverKit['unlinkApp'];
  declare refreshAccessToken: NaverKit['refreshAccessToken'];
  declare getAccessToken: NaverKit['getAccessToken'];
}
