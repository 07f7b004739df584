import { HttpClient, type HttpErrorResponse, type HttpEvent, HttpEventType } from '@angular/common/http';
import { inject, Injectable, signal } from '@angular/core';
import { Router } from '@angular/router';
import { type AlertAnswer, type AlertFlag, alerts } from '@app/core/ui/popup-kinds';
import { pageOf } from '@app/core/param/pages';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import { exitApp } from '@app/device/exit-app';
import { wait } from '@app/device/wait';
import { Hosted } from '@app/hosted/hosted';
import { signedIn } from '@app/hosted/signed-in';
import { firstValueFrom, lastValueFrom, tap, timeout } from 'rxjs';
import { CallFailure, claim } from './calls';
import type { Command } from './command';
import { type Commands, commands } from './commands';
import { configuration } from './configuration';
import { readCsv } from './csv';
import { loginChecks, ofPage, type Reaction, reaction } from './reaction';
import { counted, room } from './turns';

/** One method a command: `send_post_like_list(idx, acctid)` completes with the reply's `data`. */
type CommandMethods = {
  [K in keyof Commands]: Commands[K] extends Command<infer P, infer T> ? (...values: P) => Promise<T> : never;
};

type Envelope = { cmd: number; data: Record<string, unknown> };
type Reply = { status?: number; data?: unknown };

/** What closing an alert leads to. */
const signsOut: AlertFlag[] = [alerts.blocked, alerts.unknownAccount, alerts.deletedAccount, alerts.signInFailed];
const startsAgain: AlertFlag[] = [alerts.pageFailed, alerts.offline];
const retryAfter = 5000;
/** An upload that has moved nothing for so long will not arrive. */
const stalledAfter = 60_000;
/** Whoever is refused here has no account to go on with. */
const signIns = [commands.send_login.cmd, commands.send_check_firebase_uid.cmd];
const capitals = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ';

/**
 * The app's only road to the back end. A command's method completes with the reply's `data` or fails with a
 * `CallFailure`, of which the channel tells the person unless whoever catches it has claimed it.
 */
@Injectable({ providedIn: 'root' })
export class HttpSendProvider {
  url = '';
  readonly headers = { 'Access-Control-Allow-Origin': '*', 'Content-Type': 'application/json' };
  /** Seconds in the background after which the start-up road runs again. */
  deltaSecond = 3600;
  /** A failure on the landing page has been answered by a silent new check; the next one shows an alert. */
  relaunch_flg = false;
  /** The configuration is on its second try. */
  relaunch_flg2 = false;
  /** Checks the version again; set by the landing page. */
  relaunch_callback?: () => unknown;
  /** The progress of the running video upload, in percent; 0 while there is none. */
  readonly upload_percent = signal(0);

  private logincheck = 0;
  private logincheckvote = 0;
  /** How this person has signed in. */
  private signIn?: Envelope;
  private _nettrycount = 3;
  private readonly _http_timeout = 15_000;
  private startDate = Date.now();
  /** Those on screen. Commands that fail together are told of once, and closing the alert acts once. */
  private readonly alerts = new Set<AlertFlag>();
  private readonly http = inject(HttpClient);
  private readonly hosted = inject(Hosted);
  private readonly router = inject(Router);
  private readonly util = inject(UtilHelper);
  private readonly datahelper = inject(DatahelperProvider);

  constructor() {
    for (const [name, command] of Object.entries(commands)) {
      const method = (...values: never) => this.send({ cmd: command.cmd, data: command.data(values) }, (data) => command.read(data));
      Object.assign(this, { [name]: method });
    }
  }

  /** Reads the configuration, which says where the back end is. */
  async init(): Promise<void> {
    this.startDate = Date.now();
    try {
      await this.configure();
    } catch (error) {
      if (this.relaunch_flg2) throw error;
      this.relaunch_flg2 = true;
      await wait(retryAfter);
      await this.init();
    } finally {
      this.relaunch_flg2 = false;
    }
  }

  private async configure() {
    const { http_url, resume_second = 3600 } = await firstValueFrom(
      this.http.get<{ http_url: string; resume_second?: number }>(configuration).pipe(timeout(this._http_timeout)),
    );
    if (!http_url) throw new Error('The configuration names no back end');
    this.url = http_url;
    this.deltaSecond = resume_second;
  }

  /** Posts a command as soon as there is room for it. Who sends it, and what a failure will mean, is decided now. */
  async send(envelope: Envelope, read = (data: unknown) => data): Promise<unknown> {
    const { url } = this.router;
    const acctid = this.datahelper.getMyAcctId();
    const proof = this.hosted.proof();
    // Whoever signs in once more, as a slow line makes people do, has another proof and is still here.
    const uid = signedIn()?.person.uid;
    const hasLeft = () => (!!acctid && acctid !== this.datahelper.getMyAcctId()) || (!!uid && uid !== signedIn()?.person.uid);
    const signsIn = signIns.includes(envelope.cmd);
    if (signsIn) this.logincheck = envelope === this.signIn ? loginChecks.looking : loginChecks.signingIn;
    if (envelope.cmd === commands.send_login.cmd) this.signIn = envelope;
    try {
      const later = room();
      if (later) await later;
      const reply = counted(this.post(envelope, proof));
      await reply.catch(() => undefined);
      // Whoever is here after a sign-out must not take what the other one asked for as theirs.
      if (hasLeft()) throw new CallFailure('left');
      return read(await reply);
    } catch (failure) {
      if (failure instanceof CallFailure && failure.kind !== 'left') this.tell(failure, url, signsIn ? loginChecks.signingIn : this.logincheck);
      throw failure;
    } finally {
      if (signsIn) this.logincheck = 0;
    }
  }

  private async post(envelope: Envelope, proof?: string) {
    this._nettrycount -= 1;
    if (this._nettrycount === 0) throw new CallFailure('held');
    const headers = { ...this.headers, ...(proof && { Authorization: `Bearer ${proof}` }) };
    const request = this.http.post<Reply | null>(this.url, envelope, { headers });
    const reply = await firstValueFrom(request.pipe(timeout(this._http_timeout))).catch(({ status }) => {
      throw new CallFailure(status === 200 ? 'unreadable' : 'transport');
    });
    if (typeof reply !== 'object' || !reply) throw new CallFailure('unreadable');
    if (reply.status !== 200) throw new CallFailure('status', reply.status, reply.data);
    this._nettrycount = 3;
    return reply.data;
  }

  /** Tells the person a task later: by then, whoever catches the failure has claimed it. */
  private tell(failure: CallFailure, url: string, logincheck: number) {
    const answer = () => reaction(failure, pageOf(url), { relaunch_flg: this.relaunch_flg, logincheck });
    const { relaunch, closing } = answer();
    failure.leadsOn = !!(relaunch || closing);
    setTimeout(() => {
      if (failure.teller !== 'nobody') void this.util.loadingEnd();
      this.show(answer(), url);
    });
  }

  private show({ alert, code, closing, toast, at = 'middle', relaunch, relaunch_flg, signsIn }: Reaction, url: string) {
    this.relaunch_flg = relaunch_flg ?? this.relaunch_flg;
    if (relaunch) this.reLaunch();
    if (toast) this.util.presentToast(toast, at);
    if (signsIn) void this.signInAgain();
    if (alert === undefined || this.alerts.has(alert)) return;
    this.alerts.add(alert);
    const closed = () => this.alerts.delete(alert);
    const { uid } = this.datahelper;
    const proof = this.hosted.proof();
    if (!closing) return this.util.alertShow(alert, code, closed);
    this.util.alertShowCallback(alert, code, (answer) => {
      closed();
      // A late failure takes nobody away from where they have gone meanwhile, and signs out neither somebody else nor who has
      // signed in again.
      const isSame = [uid, ''].includes(this.datahelper.uid) && [proof, undefined].includes(this.hosted.proof());
      if (ofPage.includes(alert) ? this.router.url === url : isSame) void this[closing](answer);
    });
  }

  private async signInAgain() {
    const { signIn, logincheck, datahelper } = this;
    const isTold = signsOut.some((alert) => this.alerts.has(alert));
    // In another tab somebody else may have signed in, whom this one hasn't let in yet.
    const isHere = signIn?.data['acctid'] === datahelper.getMyAcctId() && signedIn()?.person.uid === datahelper.uid;
    if (!signIn || !isHere || logincheck || isTold) return;
    this.askAgain();
    await this.send(signIn).catch((failure) => claim(failure, 'nobody'));
  }

  async on_alert_callback({ alert_flag }: AlertAnswer) {
    if (alert_flag === alerts.maintenance) void exitApp();
    else if (signsOut.includes(alert_flag)) void this.util.doResetAndLaunch();
    else if (startsAgain.includes(alert_flag)) this.reLaunch();
  }

  async on_alert_callback2({ alert_flag }: AlertAnswer) {
    if (alert_flag === alerts.pageFailed) this.util.doPop();
  }

  reLaunch() {
    return this.relaunch_callback?.();
  }

  /** Someone asks again by hand: what they ask for is not the command that is held back. */
  askAgain() {
    if (this._nettrycount === 1) this._nettrycount = 0;
  }

  checkAppPause() {
    this.startDate = Date.now();
  }

  /** Answers whether the start-up road runs again. */
  checkAppResume() {
    const away = Math.round((Date.now() - this.startDate) / 1000);
    // Before the configuration is there, the start-up road is still running.
    if (!this.url || away <= this.deltaSecond) return false;
    this.startDate = Date.now();
    this.relaunch_flg = false;
    this.relaunch_flg2 = false;
    this.util.doLaunch();
    return true;
  }

  /** The channel marks a sign-in command by itself; this is for a page that must extend the time around it. */
  setLoginCheck(value: number) {
    this.logincheck = value;
  }

  setLoginCheckVote(value: number) {
    this.logincheckvote = value;
  }

  getLoginCheckVote() {
    return this.logincheckvote;
  }

  /** A one-time address to which the file may be sent. Editors use `MediaUpload`, which does all of it. */
  async send_aws_signedup_req(key: string, type: string): Promise<string> {
    const request = this.http.get<{ signedRequest: string }>(
      `${this.url}/aws/sign?file-name=${key}&file-type=${type}`,
    );
    const { signedRequest } = await firstValueFrom(request.pipe(timeout(this._http_timeout)));
    // On a phone, the app's own files would answer in its place.
    if (!signedRequest) throw new Error('There is no address for the file');
    return signedRequest;
  }

  /** Never fails: "err" says that the file isn't stored. */
  send_aws_upload_file(address: string, file: Blob): Promise<unknown> {
    return this.put(address, file);
  }

  /** The same for a video, with its progress in `upload_percent`. */
  send_new_aws_upload_file(address: string, file: Blob): Promise<unknown> {
    return this.put(address, file, (event) => this.progress(event));
  }

  private put(address: string, file: Blob, heard?: (event: HttpEvent<string>) => void) {
    const request = this.http.put(address, file, { responseType: 'text', observe: 'events', reportProgress: true });
    return lastValueFrom(request.pipe(tap(heard), timeout({ each: stalledAfter }))).catch(notStored);
  }

  private progress(event: HttpEvent<string>) {
    if (event.type !== HttpEventType.UploadProgress || !event.total) return;
    const [loaded, total] = [event.loaded, event.total].map((bytes) => Math.round(bytes / 1024));
    this.upload_percent.set(Math.min(96, Math.max(3, Math.round((loaded / total) * 100) || 0)));
  }

  randomString(length: number) {
    return randomText(length, `${capitals}${capitals.toLowerCase()}0123456789`);
  }

  randomUpperString(length: number) {
    return randomText(length, capitals);
  }

  /** The records of a table in the app's own files. */
  async getCsv(address: string): Promise<Record<string, string>[]> {
    const table = this.http.get(address, { responseType: 'text' }).pipe(timeout(this._http_timeout));
    return readCsv(await firstValueFrom(table).catch(() => Promise.reject(new CallFailure('transport'))));
  }
}

export interface HttpSendProvider extends CommandMethods {}

/** The error itself would show the signed address. */
const notStored = ({ status }: HttpErrorResponse) => {
  console.error('An upload failed with status', status);
  return 'err';
};

const randomText = (length: number, letters: string) =>
  Array.from({ length }, () => letters[Math.floor(Math.random() * letters.length)]).join('');
