import { AppEnvironment } from '@env';
import type { FirebaseApp } from 'firebase/app';
import {
  type Auth, browserLocalPersistence, connectAuthEmulator, createUserWithEmailAndPassword, FacebookAuthProvider,
  GoogleAuthProvider, indexedDBLocalPersistence, initializeAuth, OAuthProvider, onIdTokenChanged, reload,
  sendEmailVerification, sendPasswordResetEmail, signInWithCredential, signInWithCustomToken, signInWithEmailAndPassword,
  signOut, type User, type UserCredential,
} from 'firebase/auth';
import { Observable } from 'rxjs';
import type { Credential, HostedAuth, Person } from '../hosted';
import { keepSignedIn } from '../signed-in';

/** Keeps the sign-in on the device; the first of the two stores that works. */
export const openAuth = (app: FirebaseApp): HostedAuth => {
  const auth = initializeAuth(app, { persistence: [indexedDBLocalPersistence, browserLocalPersistence] });
  const { emulators } = AppEnvironment.firebase;
  if (emulators) connectAuthEmulator(auth, emulators.auth, { disableWarnings: true });
  return new FirebaseSignIn(auth);
};

class FirebaseSignIn implements HostedAuth {
  constructor(private readonly auth: Auth) {}

  /** At a start, Google is asked first. Whoever proves their address gets a new token, and stays who they are. */
  readonly person$ = new Observable<Person | null>((observer) =>
    onIdTokenChanged(this.auth, (user) => observer.next(remembered(user)), (error) => observer.error(error)),
  );

  signIn = (email: string, password: string) =>
    signInWithEmailAndPassword(this.auth, email, password).then(signedIn, (error) => Promise.reject(plainer(error)));

  signUp = (email: string, password: string) => createUserWithEmailAndPassword(this.auth, email, password).then(signedIn);
  signInWithCredential = (credential: Credential) => signInWithCredential(this.auth, proof(credential)).then(signedIn);
  signInWithToken = (token: string) => signInWithCustomToken(this.auth, token).then(signedIn);

  signOut() {
    remembered(null);
    return signOut(this.auth);
  }

  async refresh() {
    await this.auth.authStateReady();
    const user = this.auth.currentUser;
    if (user) await reload(user);
    // The sign-in tells the talk documents of which account it is; a new account is in it only from now on.
    await user?.getIdToken(true);
    return user && person(user);
  }

  async sendVerification() {
    if (this.auth.currentUser) await sendEmailVerification(this.auth.currentUser);
  }

  sendPasswordReset = (email: string) => sendPasswordResetEmail(this.auth, email);
}

const person = ({ uid, displayName, email, photoURL, emailVerified, providerData }: User): Person => ({
  uid, displayName, email, photoURL, emailVerified, providerData,
});

/** The next start lets them in at once. */
const remembered = (user: User | null) => {
  const known = user && person(user);
  keepSignedIn(known ? { person: known } : undefined);
  return known;
};

const signedIn = ({ user }: UserCredential) => person(user);

const proof = ({ provider, token }: Credential) => {
  if (provider === 'google') return GoogleAuthProvider.credential(token);
  if (provider === 'facebook') return FacebookAuthProvider.credential(token);
  return new OAuthProvider('apple.com').credential({ idToken: token });
};

/** Newer projects don't tell a wrong password from an unknown address. */
export const plainer = (error: { code?: string }) =>
  error.code === 'auth/invalid-credential' ? Object.assign(error, { code: 'auth/wrong-password' }) : error;
