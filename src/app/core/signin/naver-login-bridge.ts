import { inject, Injectable } from '@angular/core';
import { SIGN_IN_KITS } from './kits/kits';

/** The Naver sign-in kit, as the pages that use it call it. */
@Injectable({ providedIn: 'root' })
export class NaverLoginBridge {
  private readonly kits = inject(SIGN_IN_KITS);

  login = async () => (await this.kits()).naver.login();
  logout = async () => (await this.kits()).naver.logout();
  unlinkApp = async () => (await this.kits()).naver.unlinkApp();
  refreshAccessToken = async () => (await this.kits()).naver.refreshAccessToken();
  getAccessToken = async () => (await this.kits()).naver.getAccessToken();
}
