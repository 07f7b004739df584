import { recall, remember } from '@app/device/memory';
import { answered, askService } from '../local-service';
import { ReplaySubject } from 'rxjs';
import type { HostedAuth, Person } from '../hosted';

type SignedIn = { session: string; person: Person };

const key = 'hosted.signed-in';

/** Nobody is signed in with a record that is damaged. */
const kept = () => {
  const known = recall<Partial<SignedIn>>(key);
  return known?.session && known.person?.uid ? (known as SignedIn) : undefined;
};

/** Proves to the local service who is signed in on this device. */
export const session = () => kept()?.session;

/** The hosted authentication of the local service. */
export class LocalAuth implements HostedAuth {
  readonly person$ = new ReplaySubject<Person | null>(1);
  private uid?: string;

  static async open() {
    const auth = new LocalAuth();
    const known = kept()?.person;
    const now = auth.refresh().catch(() => kept()?.person);
    // Whoever was here last time is let in at once; whoever still had to prove their address may have done so.
    auth.tell(known?.emailVerified ? known : await now);
    // Another tab has signed somebody out or in; it may have emptied everything, too.
    addEventListener('storage', (change) => [key, null].includes(change.key) && auth.follow());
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
    const person = answered((await this.ask<{ person?: Person | null }>('refresh')).person);
    if (person) remember(key, { ...known, person });
    else this.forget();
    return person;
  }

  proof = session;
  sendVerification = () => this.ask<void>('mail-verification');
  sendPasswordReset = (email: string) => this.ask<void>('mail-reset', { email });

  private async enter(way: string, proof: object) {
    const signedIn = await this.ask<Partial<SignedIn>>(way, proof);
    const person = answered(signedIn.person);
    remember(key, signedIn);
    this.follow();
    return person;
  }

  private forget() {
    remember(key, undefined);
    this.tell();
  }

  /** Tells who is signed in now, if it is somebody else. */
  private follow() {
    const person = kept()?.person;
    if (person?.uid !== this.uid) this.tell(person);
  }

  private tell(person?: Person | null) {
    this.uid = person?.uid;
    this.person$.next(person ?? null);
  }

  private ask = <T>(action: string, data = {}, as = session()) => askService<T>(`hosted/auth/${action}`, data, as);
}
