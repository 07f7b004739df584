import { inject, Injectable, Injector } from '@angular/core';
import { Router } from '@angular/router';
import { SessionStart } from '@app/common/session/session-start';
import { CallFailure } from '@app/core/api/calls';
import { refused } from '@app/core/api/command';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { VersionReply } from '@app/core/api/replies';
import { pageOf } from '@app/core/param/pages';
import { ParamProvider } from '@app/core/param/param';
import { FcmProvider } from '@app/core/push/fcm';
import type { PushType } from '@app/core/push/push-message';
import { DatahelperProvider, type PushTarget } from '@app/core/session/datahelper';
import { FireBaseService } from '@app/core/talk/firebase-service';
import { SignOut } from '@app/core/ui/sign-out';
import { UtilHelper } from '@app/core/ui/util-helper';
import { clearBadge } from '@app/device/badge';
import { exitApp } from '@app/device/exit-app';
import { onPause, onResume } from '@app/device/lifecycle';
import { onOpenedLink } from '@app/device/links';
import { openStorePage } from '@app/device/phone-pages';
import { hideSplash } from '@app/device/splash';
import { Hosted, type Person } from '@app/hosted/hosted';
import { AppEnvironment } from '@env';
import { NavController } from '@ionic/angular/nav-controller';
import type { Subscription } from 'rxjs';
import { signUps, socialUser } from './newcomer';
import { Phone } from './phone';
import type { Target, Targets } from './targets';

/** Whether the command channel leads on by itself after a failure. */
const leadsOn = (failure: unknown) => failure instanceof CallFailure && failure.leadsOn;

/** Where a business or a host first makes an account to sign in with, and then its profile. */
const signUpForms = ['/create/biz', '/create/host'];

/** Before every new try of the road. */
const retryAfter = 5000;

/**
 * The road to the first page, from top to bottom:
 *
 *   the phone → configuration and identity → version check → who is signed in → a pushed or linked page, or home
 *
 * It runs at every start, after a long time in the background, and when home misses its account. The pages on it,
 * "/landing" and "/landing/login", only report that they were entered.
 */
@Injectable({ providedIn: 'root' })
export class LaunchProvider {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly param = inject(ParamProvider);
  private readonly fcm = inject(FcmProvider);
  private readonly fbs = inject(FireBaseService);
  private readonly hosted = inject(Hosted);
  private readonly session = inject(SessionStart);
  private readonly signOut = inject(SignOut);
  private readonly phone = inject(Phone);
  private readonly nav = inject(NavController);
  private readonly router = inject(Router);
  private readonly injector = inject(Injector);

  /** Someone was let in once in this run. */
  private launchinit = false;
  /** The road has let someone in. Until then, what they tapped waits for them. */
  private arrived = false;

  // The phone

  async start() {
    const runs = await this.phone.prepare();
    if (!runs) return this.toRoot('/util/blockapp');
    this.follow();
    return this.configure();
  }

  // Configuration and identity

  private async configure(): Promise<void> {
    try {
      await this.httpSendProvider.init();
    } catch {
      hideSplash();
      return this.utilHelper.alertShowCallback(101, 10060, () => this.later(() => this.configure()));
    }
    void clearBadge();
    await this.datahelperProvider.loadIdentity();
    await this.toRoot('/landing');
    setTimeout(hideSplash, 1500);
  }

  // Version check

  private checked = 0;
  /** Counts checks and reports: only what belongs to the last of them goes on. */
  private turn = 0;
  private checking?: number;

  /** The landing page was entered. Checks follow each other at least 5 s apart, whoever asks for them. */
  async checkVersion(): Promise<void> {
    this.arrived = false;
    // The last one still waits for its answer, and leads on from there.
    if (this.checking === this.turn) return;
    const rest = this.checked + retryAfter - Date.now();
    if (rest > 0) return this.later(() => this.checkVersion(), rest);

    const turn = (this.checking = ++this.turn);
    this.checked = Date.now();
    this.httpSendProvider.relaunch_callback = () => this.later(() => this.checkVersion());
    void this.utilHelper.loadingEnd();
    try {
      const answer = await this.httpSendProvider.send_version_check(AppEnvironment.platform, AppEnvironment.version);
      if (turn !== this.turn) return;
      if (answer.result !== 200) return this.forceUpdate(answer.result);
      this.remember(answer);
      this.initFBAuthState();
    } catch (failure) {
      if (!leadsOn(failure)) this.checkAgain();
    } finally {
      if (this.checking === turn) this.checking = undefined;
    }
  }

  /** Silently the first time; the second time in a row the person says when. */
  private checkAgain() {
    const silently = !this.httpSendProvider.relaunch_flg;
    this.httpSendProvider.relaunch_flg = silently;
    if (silently) return this.later(() => this.checkVersion());
    this.utilHelper.alertShowCallback(101, 10050, () => this.later(() => this.checkVersion()));
  }

  private forceUpdate(result?: number) {
    this.utilHelper.alertShowCallback(18, result, async () => {
      await openStorePage(this.datahelperProvider.getPackageName());
      await exitApp();
    });
  }

  private remember({ ver_code, ver_number, ui, livevideo, instantmission }: VersionReply) {
    const session = this.datahelperProvider;
    session.app_alive = true;
    if (ver_code) session.latest_app_version_code = Number(ver_code);
    if (ver_number) session.latest_app_version = String(ver_number);
    if (ui) session.setUiData(ui);
    if (livevideo) session.setLiveData(livevideo);
    if (instantmission) session.setMissionData(instantmission);
  }

  // Who is signed in

  private people?: Subscription;
  private person: Person | null = null;

  /** Follows the hosted authentication: it reports who is signed in, at once and at every change. */
  initFBAuthState() {
    this.people?.unsubscribe();
    this.person = null;
    this.people = this.hosted.person$.subscribe({
      next: (person) => {
        const before = this.person;
        const turn = ++this.turn;
        this.person = person;
        void (person ? this.admitMember(person, turn) : this.admitNobody(before));
      },
      error: () => this.checkAgain(),
    });
  }

  private async admitMember(person: Person, turn: number) {
    const session = this.datahelperProvider;
    const page = pageOf(this.router.url);
    const look = this.httpSendProvider.send_check_firebase_uid(person.uid);
    const known = await look.catch((failure: unknown) => ({ failure }));
    if (turn !== this.turn) return;
    if ('failure' in known) return this.lookAgain(page, leadsOn(known.failure));
    if (known.flag === undefined && refused(known)) return this.lookAgain(page, false);

    if (known.accttype) session.acct_type.set(known.accttype);
    // Facebook's kit tells its own id; talks know people by the hosted one.
    if (session.uid !== person.uid) {
      const user = socialUser(person, session);
      void session.setSocialData(user, session.social_type);
      void this.fbs.addFireBaseUser(person.uid, user.name, user.accttype);
    }
    if (known.flag !== 1) return this.signUp(person);

    this.param.guest_login_close.set(false);
    this.fbs.init_fb_chat();
    session.setMyAcctId(known.acctid);
    if (['biz', 'host'].includes(session.acct_type())) session.setMailFlg(person.emailVerified ? 2 : 1);
    return this.letIn(() => this.navigateToPushPage(), '/landing/login');
  }

  /** Who is signed in couldn't be found out. */
  private lookAgain(page: string, ledOn: boolean) {
    // Who is just making an account is as new as before, and goes on with the form.
    if (signUpForms.includes(page)) return;
    if (ledOn && page === pageOf(this.router.url)) return;
    if (page === '/landing') return this.checkAgain();
    // The hosted authentication reports the next sign-in only after a sign-out.
    if (page === '/login') return this.signOut.leave();
    this.utilHelper.presentToast('LOGIN_ERR', 'bottom');
    return this.toRoot('/landing');
  }

  private signUp(person: Person) {
    const kind = this.datahelperProvider.acct_type();
    const open = signUps[kind];
    if (!open) return this.refuse();
    // A business's or host's sign-in begins on the very form that is being filled in.
    if (kind !== 'usr' && signUpForms.includes(this.router.url)) return;
    const page = open(person, this.datahelperProvider, this.param);
    return kind === 'bizorhost' ? this.nav.navigateForward(page) : this.toRoot(page);
  }

  private async admitNobody(before: Person | null) {
    const session = this.datahelperProvider;
    this.param.clearBadges();

    if (session.acct_type() === 'guest') {
      return this.letIn(() => this.navigateToPushPage3(), session.intro ? '/landing/login' : '/intro');
    }
    if (session.acct_logout) {
      await this.toRoot('/login');
      session.acct_logout = false;
      return this.param.appinit.set(true);
    }
    // Whoever signed this person out decides where they go.
    if (before && session.acct_type() === 'none') return;
    // Nobody did: the sign-in was ended elsewhere. Whoever looks around now begins without that person's things.
    if (session.uid) void session.resetFactory();
    if (!session.intro) return this.toRoot('/intro');
    void session.setAcctTypeFromLocal('guest');
    return this.letGuestIn();
  }

  /** A guest comes from the walkthrough or the login page. */
  letGuestIn() {
    return this.letIn(() => this.navigateToPushPage3(), '/tab/home');
  }

  private refuse() {
    this.utilHelper.presentToast('LOGIN_ERR', 'bottom');
    return this.toRoot(this.datahelperProvider.intro ? '/landing/login' : '/intro');
  }

  /** The first time in a run, and whenever something waits to be opened, the road ends there; else at `again`. */
  private letIn(open: () => Promise<void>, again: string) {
    const first = !this.launchinit;
    this.launchinit = true;
    this.arrived = true;
    clearTimeout(this.waiting);
    return first || this.datahelperProvider.push_data ? open() : this.toRoot(again);
  }

  // A pushed or linked page, or home

  /** At the end of the road, for a member. */
  navigateToPushPage() {
    return this.openPending('member');
  }

  /** While the app runs. What is tapped while the road still runs is opened at its end. */
  async navigateToPushPage2(source: 'fcm' | 'branch') {
    // The tap may be heard before the phone says that the app is back.
    this.comeBack();
    if (!this.arrived) return;
    const guest = source === 'branch' && !this.datahelperProvider.getMyAcctId();
    return this.openPending(guest ? 'guest' : 'running');
  }

  /** At the end of the road, for a guest. */
  navigateToPushPage3() {
    return this.openPending('guest');
  }

  /** Opens what a push message or a link left in `push_data`; without any, or when it can't be shown, home. */
  private async openPending(way: 'member' | 'running' | 'guest') {
    const session = this.datahelperProvider;
    const link = session.push_data;
    if (!link) return this.goHome();
    if (link.type === 'election') this.param.election_link = true;
    // The target waits until someone has signed in.
    if (way !== 'guest' && !session.getMyAcctId()) return this.toRoot('/landing/login');
    session.push_data = null;
    session.first_call = false;

    const { Targets } = await import('./targets');
    const targets = this.injector.get(Targets);
    const target = targets.of(link.type);
    if (!target || (way === 'guest' && !target.guest)) return this.goHome();
    try {
      // Home signs the account in by itself; any other first page needs it done.
      if (way === 'member') await this.session.begin();
    } catch {
      return this.goHome();
    }
    return this.open(targets, target, link, way === 'running');
  }

  private async open(targets: Targets, target: Target, link: PushTarget, running: boolean) {
    const { id, foreground = false } = link;
    const { event, badge } = target;
    const gone = targets.gone(target);
    this.fcm.fireLog(typeof event === 'string' ? event : event(id), { id });
    try {
      const open = await targets.find(target, link);
      if (open || gone) this.param.new_badge[badge].set(0);
      if (open) {
        // At the start nothing lies behind the page, in a browser's history neither.
        await open({ animated: foreground, replaceUrl: !running });
        return this.param.appinit.set(true);
      }
      if (gone) this.utilHelper.presentToast(gone, 'middle');
    } catch {
      if (target.told) this.utilHelper.presentToast('Network_Error', 'middle');
      if (running && target.stays) return;
    }
    return this.goHome();
  }

  async goHome() {
    clearTimeout(this.waiting);
    await this.toRoot('/tab/home');
    this.param.appinit.set(true);
  }

  /** "/landing/login" was entered: the login page or home becomes the only page. */
  async settle() {
    const session = this.datahelperProvider;
    const { root_login } = session;
    if (!root_login) {
      await this.letNewcomerIn();
      return this.goOn();
    }
    await this.toRoot('/login');
    if (root_login === 2) setTimeout(() => this.nav.navigateForward('/login/biz'));
    session.root_login = 0;
    this.param.appinit.set(true);
  }

  /** Guests come from the login page, and members from their sign-up: for both, the road ends only here. */
  private letNewcomerIn() {
    const { acct_type, getMyAcctId } = this.datahelperProvider;
    if (this.arrived) return this.goHome();
    if (acct_type() === 'guest') return this.letGuestIn();
    return getMyAcctId() ? this.letIn(() => this.navigateToPushPage(), '/tab/home') : this.goHome();
  }

  /** Someone who was asked to sign in, and did, goes on where they were. Home lies behind it. */
  private goOn() {
    const { guest_page } = this.param;
    this.param.guest_page = '';
    if (!guest_page || !this.datahelperProvider.getMyAcctId()) return;
    setTimeout(() => this.nav.navigateForward(guest_page, { animated: false }));
  }

  // What the phone reports while the app runs

  private away = false;

  private follow() {
    onPause(() => this.leave());
    onResume(() => this.comeBack());
    void onOpenedLink((address) => this.openLink(address));
    this.fcm.initFirebase();
  }

  private leave() {
    this.away = true;
    this.httpSendProvider.checkAppPause();
    void clearBadge();
  }

  private comeBack() {
    if (!this.away) return;
    this.away = false;
    if (this.httpSendProvider.checkAppResume()) {
      this.arrived = false;
      // Going to the page that shows enters nothing.
      if (this.router.url === '/landing') void this.checkVersion();
    }
    void this.phone.refresh();
    void clearBadge();
  }

  /** A link names what it opens as "kind,id", behind the app's own scheme or in an address of the web. */
  private openLink(address: string) {
    const [, type, id] = /[/=]([a-z]+),([\w-]+)/i.exec(address.replace(/%2C/i, ',')) ?? [];
    if (!type) return;
    this.datahelperProvider.first_call = true;
    this.datahelperProvider.push_data = { type: type as PushType, id };
    void this.navigateToPushPage2('branch');
  }

  private waiting?: ReturnType<typeof setTimeout>;

  /** The road has one next step at most: a new one takes the place of one that still waits. */
  private later(step: () => unknown, after = retryAfter) {
    clearTimeout(this.waiting);
    this.waiting = setTimeout(step, after);
  }

  private async toRoot(url: string) {
    await this.nav.navigateRoot(url, { replaceUrl: true });
    // What a sign-in waited for is there.
    void this.utilHelper.loadingEnd();
  }
}
