import { inject, Injectable, Injector, signal } from '@angular/core';
import { Router } from '@angular/router';
import { type EventParameters, logEvent } from '@app/device/analytics';
import { raiseBadge } from '@app/device/badge';
import { askForPush, listenForPush, pushAllowed, type PushRecord } from '@app/device/push';
import type { OneOf } from '../one-of';
import { pageOf } from '../param/pages';
import { ParamProvider } from '../param/param';
import { DatahelperProvider } from '../session/datahelper';
import { effects, pushBanners, type PushMessage } from './push-message';
import { PUSH_OPENER } from './push-opener';

const bannerTime = 3500;

/** One line in the debug log. */
const noted =
  (name: string) =>
  (...values: unknown[]) =>
    void setTimeout(() => console.log(name, ...values), 1500);

/** Push messages with their badges and banners, and analytics events. */
@Injectable({ providedIn: 'root' })
export class FcmProvider {
  private readonly datahelper = inject(DatahelperProvider);
  private readonly param = inject(ParamProvider);
  private readonly router = inject(Router);
  private readonly injector = inject(Injector);

  /** The last message received; its `see1` and `see2` say which banner shows it. */
  readonly pushinfo = signal<PushMessage | undefined>(undefined);
  private banner?: ReturnType<typeof setTimeout>;

  /** Asks for the permission, then keeps the push token and follows the messages as long as the app runs. */
  initFirebase() {
    void this.askOnce();
    listenForPush({
      token: (token) => token && this.datahelper.gcm_new_token.set(token),
      message: (message) => this.receive(message),
    }).catch((error) => console.log('GetToken ERR: ', error));
  }

  /** A tap on a banner. */
  pushInfoCallback(banner: OneOf<typeof pushBanners>) {
    const message = this.pushinfo();
    if (!message) return;
    // Whoever has left the talk under its banner is led there as from any page.
    if (banner === pushBanners.ofTalk && this.page() === '/chat') {
      this.param.callChatPush2(message);
    } else {
      this.open({ ...message, foreground: true });
      const mark = effects.get(message.type)?.mark;
      if (mark) this.param.new_badge[mark].set(0);
    }
    this.pushinfo.set({ ...message, see1: false, see2: false });
  }

  /** For a moment the last message shows: in the general banner, or in that of an open talk (`see2`). */
  showBanner(banner: 'see1' | 'see2') {
    const show = (now: boolean) => this.pushinfo.update((message) => message && { ...message, see1: false, see2: false, [banner]: now });
    clearTimeout(this.banner);
    show(true);
    this.banner = setTimeout(() => show(false), bannerTime);
  }

  /** Logs an analytics event, a little later, so that it never delays what the person does. */
  fireLog(event: string, parameters: EventParameters) {
    setTimeout(() => logEvent(event, parameters).catch((error) => console.log(event, error)), 1000);
  }

  readonly abrLog: (category: string, action: string, label: string, value: unknown) => void = noted('abrLog');
  readonly abrSignIn: (userid: string, provider: string) => void = noted('abrSignIn');
  readonly abrSignUp: (uid: string, acctid: number, accttype: string) => void = noted('abrSignUp');
  readonly abrSignOut: () => void = noted('abrSignOut');
  readonly abrSetUser: (uid: string, acctid: number, accttype: string, name: string) => void = noted('abrSetUser');
  readonly abrViewHome: () => void = noted('abrViewHome');

  private async askOnce() {
    try {
      if (!(await pushAllowed())) await askForPush();
    } catch (error) {
      console.log('GrantPermission ERR: ', error);
    }
  }

  private receive(received: PushRecord) {
    const { title, body } = received.aps?.alert ?? received;
    const message = { ...received, title: title || ' ', body: body || ' ' } as PushMessage;
    const effect = effects.get(message.type);
    const away = effect && this.page() !== effect.page;

    this.pushinfo.set(message);
    clearTimeout(this.banner);
    if (message.tap === 'background') this.open(message);
    else if (away && !this.onScreen(message)) this.showBanner('see1');

    if (away) this.param.new_badge[effect.mark].set(1);
    if (effect?.refresh) this.param.new_badge[effect.refresh].set(1);
    effect?.calls?.forEach((call) => this.param[call](message));
    if (message.type === 'chat' && this.page() === '/chat') this.param.callChatPush(message);
    void raiseBadge();
  }

  /** The start-up road opens the target of a message that came before it. */
  private open(message: PushMessage) {
    this.datahelper.first_call = true;
    this.datahelper.push_data = message;
    if (this.datahelper.app_alive) this.injector.get(PUSH_OPENER)('fcm');
  }

  private onScreen({ type, id }: PushMessage) {
    return type === 'chat' && this.page() === '/chat' && id === this.datahelper.cur_chat_pairid;
  }

  private page() {
    return pageOf(this.router.url);
  }
}
