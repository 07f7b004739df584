import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { CallFailure } from '@app/core/api/calls';
import { isDone, refused } from '@app/core/api/command';
import { HttpSendProvider } from '@app/core/api/http-send';
import { pageOf } from '@app/core/param/pages';
import { ParamProvider } from '@app/core/param/param';
import { FcmProvider } from '@app/core/push/fcm';
import type { PushType } from '@app/core/push/push-message';
import { mailVerified } from '@app/core/session/account';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { FireBaseService } from '@app/core/talk/firebase-service';
import { Letters } from '@app/core/talk/letters';
import { alerts } from '@app/core/ui/popup-kinds';
import { arrivals, SignOut } from '@app/core/ui/sign-out';
import { UtilHelper } from '@app/core/ui/util-helper';
import { clearBadge } from '@app/device/badge';
import { onPause, onResume } from '@app/device/lifecycle';
import { onOpenedLink } from '@app/device/links';
import { hideSplash } from '@app/device/splash';
import { Hosted, type Person } from '@app/hosted/hosted';
import { AppEnvironment } from '@env';
import { NavController } from '@ionic/angular/nav-controller';
import type { Subscription } from 'rxjs';
import { signUps, socialUser } from './newcomer';
import { NextStep, rest } from './next-step';
import { Phone } from './phone';
import { Version } from './version';
import { WhereTo } from './where-to';

/** Whether the command channel leads on by itself after a failure. */
const leadsOn = (failure: unknown) => failure instanceof CallFailure && failure.leadsOn;

/** Where an agency or a host first makes an account to sign in with, and then its profile. */
const signUpForms = ['/create/biz', '/create/host'];

/** Where the road stands. What an earlier step still brings goes nowhere. */
type Step = { is: 'resting' | 'checking the version' | 'asking who is here' };

/**
 * The road to the first page: may this version run, who is it, and where to.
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
  private readonly letters = inject(Letters);
  private readonly hosted = inject(Hosted);
  private readonly signOut = inject(SignOut);
  private readonly phone = inject(Phone);
  private readonly version = inject(Version);
  private readonly whereTo = inject(WhereTo);
  private readonly nextStep = inject(NextStep);
  private readonly nav = inject(NavController);
  private readonly router = inject(Router);

  private step: Step = { is: 'resting' };
  /** Whether someone was let in: never in this run, not since the last check, or they are here. Until then, what is tapped waits. */
  private visit: 'never' | 'before' | 'now' = 'never';

  // The phone

  async start() {
    // Who is signed in is wanted later, and may take a while to find out.
    this.hosted.auth().catch(() => undefined);
    const runs = await this.phone.prepare();
    if (!runs) return this.whereTo.toRoot('/util/blockapp').finally(hideSplash);
    this.follow();
    return this.configure();
  }

  // Configuration and identity

  private async configure(): Promise<void> {
    try {
      await this.httpSendProvider.init();
    } catch {
      hideSplash();
      return this.utilHelper.alertShowCallback(alerts.offline, 10060, () => this.later(() => this.configure()));
    }
    void clearBadge();
    await this.datahelperProvider.loadIdentity();
    await this.whereTo.toRoot('/landing');
    setTimeout(hideSplash, 1500);
  }

  // Version check

  private checked = 0;

  /** The landing page was entered. Checks follow each other at least 5 s apart, whoever asks for them. */
  async checkVersion(): Promise<void> {
    this.leaveAgain();
    // The last one still waits for its answer, and leads on from there.
    if (this.step.is === 'checking the version') return;
    const early = this.checked + rest - Date.now();
    if (early > 0) return this.nextStep.after(early, () => this.checkVersion());

    const step = this.enter('checking the version');
    this.checked = Date.now();
    this.httpSendProvider.relaunch_callback = () => this.later(() => this.checkVersion());
    void this.utilHelper.loadingEnd();
    try {
      const answer = await this.httpSendProvider.send_version_check(AppEnvironment.platform, AppEnvironment.version);
      if (step !== this.step) return;
      if (!isDone(answer)) return this.version.forceUpdate(answer.result);
      this.version.remember(answer);
      this.initFBAuthState();
    } catch (failure) {
      if (!leadsOn(failure)) this.checkAgain();
    } finally {
      step.is = 'resting';
    }
  }

  /** Silently the first time; the second time in a row the person says when. */
  private checkAgain() {
    const silently = !this.httpSendProvider.relaunch_flg;
    this.httpSendProvider.relaunch_flg = silently;
    if (silently) return this.later(() => this.checkVersion());
    this.utilHelper.alertShowCallback(alerts.offline, 10050, () => this.later(() => this.checkVersion()));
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
        this.person = person;
        if (person && person.uid === before?.uid) return this.noteMail();
        const step = this.enter('asking who is here');
        void (person ? this.admitMember(person, step) : this.admitNobody(before));
      },
      error: () => this.checkAgain(),
    });
  }

  private async admitMember(person: Person, step: Step) {
    const session = this.datahelperProvider;
    const page = pageOf(this.router.url);
    const look = this.httpSendProvider.send_check_firebase_uid(person.uid);
    const known = await look.catch((failure: unknown) => ({ failure }));
    if (step !== this.step) return;
    if ('failure' in known) return this.lookAgain(page, known.failure);
    if (known.flag === undefined && refused(known)) return this.lookAgain(page);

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
    void this.letters.goOn();
    session.setMyAcctId(known.acctid);
    this.noteMail();
    return this.letIn(() => this.navigateToPushPage(), '/landing/login');
  }

  /** The address of an agency or a host may be proven later than they are known. */
  private noteMail() {
    const session = this.datahelperProvider;
    if (session.isCompany()) session.setMailFlg(this.person?.emailVerified ? mailVerified : 1);
  }

  /** They do that in their mailbox, and come back. */
  private async askForMail() {
    const { isCompany, getMailFlg } = this.datahelperProvider;
    if (isCompany() && getMailFlg() !== mailVerified) await (await this.hosted.auth()).refresh();
  }

  /** Who is signed in couldn't be found out. Of a failure the person has been told, but not of a refusal. */
  private lookAgain(page: string, failure?: unknown) {
    // Who is just making an account is as new as before, and goes on with the form.
    if (signUpForms.includes(page)) return;
    if (leadsOn(failure) && page === pageOf(this.router.url)) return;
    if (page === '/landing') return this.checkAgain();
    // The hosted authentication reports the next sign-in only after a sign-out.
    if (page !== '/login' || !failure) this.utilHelper.presentToast('LOGIN_ERR', 'bottom');
    if (page === '/login') return this.signOut.leave();
    return this.whereTo.toRoot('/landing');
  }

  private signUp(person: Person) {
    const kind = this.datahelperProvider.acct_type();
    const open = signUps[kind];
    if (!open) return this.refuse();
    // An agency's or host's sign-in begins on the very form that is being filled in.
    if (kind !== 'usr' && signUpForms.includes(this.router.url)) return;
    const page = open(person, this.datahelperProvider, this.param);
    return kind === 'bizorhost' ? this.nav.navigateForward(page) : this.whereTo.toRoot(page);
  }

  private async admitNobody(before: Person | null) {
    const session = this.datahelperProvider;
    this.param.clearBadges();

    if (session.acct_type() === 'guest') {
      return this.letIn(() => this.navigateToPushPage3(), session.intro ? '/landing/login' : '/intro');
    }
    if (session.acct_logout) {
      await this.whereTo.toRoot('/login');
      session.acct_logout = false;
      return this.param.appinit.set(true);
    }
    // Whoever signed this person out decides where they go.
    if (before && session.acct_type() === 'none') return;
    // Nobody did: the sign-in was ended elsewhere. Whoever looks around now begins without that person's things.
    if (session.uid) {
      void this.hosted.forget();
      void session.resetFactory();
    }
    if (!session.intro) return this.whereTo.toRoot('/intro');
    void session.setAcctTypeFromLocal('guest');
    return this.letGuestIn();
  }

  /** A guest comes from the walkthrough or the login page. */
  letGuestIn() {
    return this.letIn(() => this.navigateToPushPage3(), '/tab/home');
  }

  /** The hosted authentication reports the next sign-in only after a sign-out. */
  private async refuse() {
    this.utilHelper.presentToast('LOGIN_ERR', 'bottom');
    await this.signOut.leave();
    return this.whereTo.toRoot(this.datahelperProvider.intro ? '/landing/login' : '/intro');
  }

  /** The first time in a run, and whenever something waits to be opened, the road ends there; else at `again`. */
  private letIn(open: () => Promise<void>, again: string) {
    const first = this.visit === 'never';
    this.visit = 'now';
    this.nextStep.cancel();
    return first || this.datahelperProvider.push_data ? open() : this.whereTo.toRoot(again);
  }

  // A pushed or linked page, or home

  /** At the end of the road, for a member. */
  navigateToPushPage() {
    return this.whereTo.openPending('member');
  }

  /** While the app runs. What is tapped while the road still runs is opened at its end. */
  async navigateToPushPage2(source: 'fcm' | 'branch') {
    // The tap may be heard before the phone says that the app is back.
    this.comeBack();
    if (this.visit !== 'now') return;
    const guest = source === 'branch' && !this.datahelperProvider.getMyAcctId();
    return this.whereTo.openPending(guest ? 'guest' : 'running');
  }

  /** At the end of the road, for a guest. */
  navigateToPushPage3() {
    return this.whereTo.openPending('guest');
  }

  goHome() {
    return this.whereTo.goHome();
  }

  /** "/landing/login" was entered: the login page or home becomes the only page. */
  async settle() {
    const session = this.datahelperProvider;
    const { root_login } = session;
    if (root_login === arrivals.home) {
      await this.letNewcomerIn();
      return this.goOn();
    }
    await this.whereTo.toRoot('/login');
    if (root_login === arrivals.companyLogin) setTimeout(() => this.nav.navigateForward('/login/biz'));
    session.root_login = arrivals.home;
    this.param.appinit.set(true);
  }

  /** Guests come from the login page, and members from their sign-up: for both, the road ends only here. */
  private letNewcomerIn() {
    const { acct_type, getMyAcctId } = this.datahelperProvider;
    if (this.visit === 'now') return this.goHome();
    if (acct_type() === 'guest') return this.letGuestIn();
    return getMyAcctId() ? this.letIn(() => this.navigateToPushPage(), '/tab/home') : this.goHome();
  }

  /** Someone who was asked to sign in, and did, goes on where they were. */
  private goOn() {
    const { guest_page } = this.param;
    this.param.guest_page = '';
    if (guest_page && this.datahelperProvider.getMyAcctId()) this.whereTo.goOn(guest_page);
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
      this.leaveAgain();
      // Going to the page that shows enters nothing.
      if (this.router.url === '/landing') void this.checkVersion();
    }
    void this.phone.refresh();
    this.askForMail().catch(() => undefined);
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

  private enter(is: Step['is']) {
    return (this.step = { is });
  }

  /** Whoever is here has to be let in once more. */
  private leaveAgain() {
    if (this.visit === 'now') this.visit = 'before';
  }

  private later(step: () => unknown) {
    this.nextStep.after(rest, step);
  }
}
