import { askService } from '../local-service';
import { ReplaySubject } from 'rxjs';
import type { HostedAuth, Person } from '../hosted';

type SignedIn = { session: string; person: Person };

const key = 'hosted.signed-in';
const kept = (): SignedIn | null => JSON.parse(localStorage.getItem(key) ?? 'null');

/** Proves to the local service who is signed in on this device. */
export const session = () => kept()?.session;

/** The hosted authentication of the local service. */
export class LocalAuth implements HostedAuth {
  readonly person$ = new ReplaySubject<Person | null>(1);

  static async open() {
    const auth = new LocalAuth();
    auth.person$.next(await auth.refresh().catch(() => kept()?.person ?? null));
    return auth;
  }

  signIn = (email: string, password: string) => this.enter('sign-in', { email, password });
  signUp = (email: string, password: string) => this.enter('sign-up', { email, password });
  signInWithCredential = (credential: object) => this.enter('credential', credential);
  signInWithToken = (token: string) => this.enter('token', { token });

  /** On this device at once; the service hears of it if it can. */
  async signOut() {
    const left = session();
    this.forget();
    this.ask('sign-out', {}, left).catch(() => undefined);
  }

  async refresh() {
    const known = kept();
    if (!known) return null;
    const { person } = await this.ask<{ person: Person | null }>('refresh');
    if (person) localStorage.setItem(key, JSON.stringify({ ...known, person }));
    else this.forget();
    return person;
  }

  proof = session;
  sendVerification = () => this.ask<void>('mail-verification');
  sendPasswordReset = (email: string) => this.ask<void>('mail-reset', { email });

  private async enter(way: string, proof: object) {
    const signedIn = await this.ask<SignedIn>(way, proof);
    const before = kept()?.person.uid;
    localStorage.setItem(key, JSON.stringify(signedIn));
    if (signedIn.person.uid !== before) this.person$.next(signedIn.person);
    return signedIn.person;
  }

  private forget() {
    localStorage.removeItem(key);
    this.person$.next(null);
  }

  private ask = <T>(action: string, data = {}, as = session()) => askService<T>(`hosted/auth/${action}`, data, as);
}
