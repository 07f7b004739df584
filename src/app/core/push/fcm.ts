/* eslint-disable @typescript-eslint/no-empty-function */
import { Injectable, signal } from '@angular/core';
import type { PushMessage } from './push-message';

export type LogParameters = Record<string, string | number | boolean | null | undefined>;

/** Push messages with their badges and banners, and analytics events. */
@Injectable({ providedIn: 'root' })
export class FcmProvider {
  /** The last message received; its `see1` and `see2` say which banner shows it. */
  readonly pushinfo = signal<PushMessage | undefined>(undefined);

  initFirebase() {}

  /** A tap on a banner: 1 the general one, 2 the open talk's. */
  pushInfoCallback(_banner: 1 | 2) {}

  fireLog(_event: string, _parameters: LogParameters) {}

  abrLog(_category: string, _action: string, _label: string, _value: unknown) {}

  abrSignIn(_userid: string, _provider: string) {}

  abrSignUp(_uid: string, _acctid: number, _accttype: string) {}

  abrSignOut() {}

  abrSetUser(_uid: string, _acctid: number, _accttype: string, _name: string) {}

  abrViewHome() {}
}
