import { Injectable } from '@angular/core';
import { defer, distinctUntilChanged, type Observable, retry, startWith, switchMap } from 'rxjs';
import { adapter } from './adapter';
import { session, signedIn } from './signed-in';

/** A signed-in person, as the hosted authentication reports them. */
export type Person = {
  uid: string;
  displayName: string | null;
  email: string | null;
  photoURL: string | null;
  emailVerified: boolean;
  /** The sign-in providers linked to this person. */
  providerData: { email: string | null }[];
};

/** What a sign-in kit hands over: an identity token of Apple or Google, an access token of Facebook. */
export type Credential = { provider: 'apple' | 'facebook' | 'google'; token: string };

/** Failed operations reject with an error that carries a `code` such as "auth/user-not-found". */
export interface HostedAuth {
  /** Who is signed in, and again whenever the back end knows better; nobody is `null`. */
  readonly person$: Observable<Person | null>;
  signIn(email: string, password: string): Promise<Person>;
  /** Creates an account and signs it in. */
  signUp(email: string, password: string): Promise<Person>;
  signInWithCredential(credential: Credential): Promise<Person>;
  /** Signs in with a token that our back end issued. */
  signInWithToken(token: string): Promise<Person>;
  signOut(): Promise<void>;
  /** The signed-in person as the back end knows them now: an address was verified meanwhile, or an account made. `person$` tells too. */
  refresh(): Promise<Person | null>;
  sendVerification(): Promise<void>;
  sendPasswordReset(email: string): Promise<void>;
}

export type Fields = Record<string, unknown>;
export type Doc<T = Fields> = {
  id: string;
  data: T;
  /** Written on this device, while the back end doesn't have it yet. */
  waiting?: boolean;
};

/** The documents of a collection such as "chats" or "chats/a-b/msgs". */
export type Query = {
  collection: string;
  /** Only those whose list field contains the value. */
  contains?: { field: string; value: string | number };
  /** The highest value of this field first. */
  newestBy?: string;
  /** Only what follows this document in that order. */
  after?: Doc<unknown>;
  /** Only this document and what comes before it. */
  until?: Doc<unknown>;
  limit?: number;
};

/** What a talk between two people begins with, whatever else stands in it. */
export type Begun = Fields & { users: number[]; uids: string[]; nicknm_pair: Record<string, string> };

/** What one of two people says in their talk. */
export type Saying = {
  /** The path of the talk, and its fields as a first message makes them; the writer stands first in them. */
  talk: string;
  first: Begun;
  /** In their order, without their places. */
  messages: Doc[];
};

/**
 * Documents found by paths such as "users/abc". What is written stands there at once for this device. Without a network it
 * waits, also while the app is closed, and goes out in its order; the promise is kept once the back end has it.
 */
export interface HostedDocuments {
  get<T = Fields>(path: string): Promise<T | undefined>;
  list<T = Fields>(query: Query): Promise<Doc<T>[]>;
  /** The same as the back end has it now: fails without a network. */
  fetch<T = Fields>(query: Query): Promise<Doc<T>[]>;
  /** The answer now, and anew at every change of it. */
  watch<T = Fields>(query: Query): Observable<Doc<T>[]>;
  /** Writes the given fields, also of records within; all others stay. A missing document is made. */
  merge(path: string, fields: Fields): Promise<void>;
  delete(path: string): Promise<void>;
  /**
   * Says something at once, or fails: nothing waits. Each message stands after all that is there as it arrives, and never in the
   * future, even if `now` is; the answer is its place. One that is there already keeps its own, so that whoever heard no answer
   * may try again.
   */
  say(saying: Saying, now: number): Promise<number[]>;
  /** Leaves nothing on this device, neither what was read nor what waits. */
  forget(): Promise<void>;
}

export interface HostedPresence {
  /**
   * While subscribed and connected, the person's record says "online" with these fields. When the connection is lost,
   * the back end itself writes "offline". Times are the server's; the answer is by how many milliseconds its clock is ahead
   * of this device's.
   */
  online(uid: string, fields: { token: string; cli_ver: string }): Observable<number>;
}

/** What an adapter offers. Each part is loaded when it is first asked for. */
type HostedModule = {
  openAuth: () => Promise<HostedAuth>;
  openDocuments: () => Promise<HostedDocuments>;
  openPresence: () => Promise<HostedPresence>;
};

/** Sign-in, talk documents and presence of the back end that this build uses. */
@Injectable({ providedIn: 'root' })
export class Hosted {
  private readonly adapter = once<HostedModule>(adapter);

  readonly auth = once(async () => (await this.adapter()).openAuth());
  readonly documents = once(async () => (await this.afterAuth()).openDocuments());
  readonly presence = once(async () => (await this.afterAuth()).openPresence());

  /**
   * Who is signed in: at once as this device remembers them, and again when the back end knows better. It may be somebody else
   * or nobody any more, or they have proven their address meanwhile.
   */
  readonly person$ = defer(() => {
    const people = defer(this.auth).pipe(switchMap((auth) => auth.person$));
    const known = signedIn()?.person;
    return known ? people.pipe(retry({ delay: 5000 }), startWith(known)) : people;
  }).pipe(distinctUntilChanged((one, other) => one?.uid === other?.uid && one?.emailVerified === other?.emailVerified));

  /** What a command proves its sender with, once somebody is signed in. */
  proof = session;

  /** Signs out, and leaves nothing of the person's talks on this device. */
  async signOut() {
    await this.forget();
    await (await this.auth()).signOut();
  }

  /** What opens before the authentication would ask in nobody's name. */
  private async afterAuth() {
    await this.auth();
    return this.adapter();
  }

  forget = () =>
    this.documents()
      .then((documents) => documents.forget())
      .catch((error) => console.warn('talks not forgotten', error));

  /** The documents of a query, now and at every change. */
  watch<T = Fields>(query: Query): Observable<Doc<T>[]> {
    return defer(this.documents).pipe(switchMap((documents) => documents.watch<T>(query)));
  }
}

/** Loads something at most once; a failed load is tried again the next time. */
const once = <T>(load: () => Promise<T>) => {
  let loaded: Promise<T> | undefined;
  return () => {
    loaded ??= load().catch((error) => {
      loaded = undefined;
      throw error;
    });
    return loaded;
  };
};
