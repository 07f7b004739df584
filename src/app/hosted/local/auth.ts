import { ReplaySubject } from 'rxjs';
import type { HostedAuth, Person } from '../hosted';
import { answered, askService } from '../local-service';
import { keepSignedIn, onSignedInElsewhere, session, signedIn } from '../signed-in';

/** The hosted authentication of the local service. */
export class LocalAuth implements HostedAuth {
  readonly person$ = new ReplaySubject<Person | null>(1);

  constructor() {
    this.tell();
    onSignedInElsewhere(() => this.tell());
    // Without an answer, whoever was here last time still is.
    this.refresh().catch(() => undefined);
  }

  signIn = (email: string, password: string) => this.enter('sign-in', { email, password });
  signUp = (email: string, password: string) => this.enter('sign-up', { email, password });
  signInWithCredential = (credential: object) => this.enter('credential', credential);
  signInWithToken = (token: string) => this.enter('token', { token });

  /** On this device at once; the service hears of it if it can. */
  async signOut() {
    const left = session();
    this.keep();
    this.ask('sign-out', {}, left).catch(() => undefined);
  }

  async refresh() {
    const known = signedIn();
    if (!known) return null;
    const person = answered((await this.ask<{ person?: Person | null }>('refresh')).person);
    // Somebody else may have signed in meanwhile.
    if (session() === known.session) this.keep(person ? { ...known, person } : undefined);
    return person;
  }

  sendVerification = () => this.ask<void>('mail-verification');
  sendPasswordReset = (email: string) => this.ask<void>('mail-reset', { email });

  private async enter(way: string, proof: object) {
    const entered = await this.ask<{ person?: Person; session?: string }>(way, proof);
    const person = answered(entered.person);
    this.keep({ person, session: entered.session });
    return person;
  }

  private keep(known?: Parameters<typeof keepSignedIn>[0]) {
    keepSignedIn(known);
    this.tell();
  }

  private tell = () => this.person$.next(signedIn()?.person ?? null);

  private ask = <T>(action: string, data = {}, as = session()) => askService<T>(`hosted/auth/${action}`, data, as);
}
