import type { Person } from '@app/hosted/hosted';
import { pace } from '../base/pace';
import type { Request, Responder } from '../base/server';
import type { Service } from '../topic';
import {
  addSignIn, bearer, hashed, isPassword, newUid, randomNumber, type SignIn, signInOf, spend, ticket,
} from './sign-in';
import { type Kit, kits } from './kits';

/** A refusal with a code that the app knows, such as "auth/user-not-found". */
export class Refusal extends Error {
  constructor(readonly code: string) {
    super(code);
  }
}

/** Runs the action that an address under `base` names, as one transaction; a refusal answers its code. */
export const actions = (
  { db }: Service,
  base: string,
  all: Record<string, (data: any, request: Request) => unknown>, // eslint-disable-line @typescript-eslint/no-explicit-any
): Responder => (request) => {
  const { method, path } = request;
  const name = path.slice(base.length);
  if (method !== 'POST' || !path.startsWith(base) || !Object.hasOwn(all, name)) return undefined;
  try {
    return { json: db.transaction(() => all[name](request.json(), request)) ?? {} };
  } catch (error) {
    if (error instanceof Refusal) return { status: 400, json: { code: error.code } };
    throw error;
  }
};

/** Who sends a request. */
export const sessionOf = ({ headers }: Request) => headers.authorization?.replace(/^Bearer /, '');

const reported = ({ uid, name, email, photo, verified }: SignIn): Person => ({
  uid,
  displayName: name || null,
  email: email || null,
  photoURL: photo || null,
  emailVerified: Boolean(verified),
  providerData: [{ email: email || null }],
});

/** The hosted authentication. */
export const auth = (service: Service): Responder => {
  const { db, now, say } = service;
  const wrongPasswords = pace(5, 60_000);
  const enter = (person: SignIn) => ({ session: ticket(service, 'session', person.uid), person: reported(person) });
  const byEmail = (email: unknown) =>
    db.get<SignIn & { password: string }>`
      select * from sign_in where provider = 'email' and email = ${String(email).toLowerCase()}`;

  const mailVerification = (person: SignIn, origin: string) => {
    const link = `${origin}/service/mail/verify?code=${ticket(service, 'verify', person.uid)}`;
    say(`Mail to ${person.email}: please verify your address at ${link}`);
  };

  return actions(service, '/service/hosted/auth/', {
    'sign-in': ({ email, password }) => {
      const person = byEmail(email);
      if (!person) throw new Refusal('auth/user-not-found');
      if (wrongPasswords.isOver(person.uid, now())) throw new Refusal('auth/too-many-requests');
      if (!isPassword(String(password), person.password)) {
        wrongPasswords.count(person.uid, now());
        throw new Refusal('auth/wrong-password');
      }
      wrongPasswords.forget(person.uid);
      return enter(person);
    },

    'sign-up': ({ email, password }) => {
      if (!/^\S+@\S+\.\S+$/.test(email)) throw new Refusal('auth/invalid-email');
      if (String(password ?? '').length < 6) throw new Refusal('auth/weak-password');
      if (byEmail(email)) throw new Refusal('auth/email-already-in-use');
      const uid = newUid();
      addSignIn(db, { uid, provider: 'email', name: '', email, password: hashed(String(password)), verified: false });
      return enter(signInOf(db, uid)!);
    },

    credential: ({ provider, token }) => {
      const person = kits.includes(provider) && bearer(service, provider, token);
      if (!person) throw new Refusal('auth/invalid-credential');
      return enter(person);
    },

    token: ({ token }) => {
      const person = bearer(service, 'custom', token);
      if (!person) throw new Refusal('auth/invalid-custom-token');
      return enter(person);
    },

    refresh: (_, request) => {
      const person = bearer(service, 'session', sessionOf(request));
      return { person: person ? reported(person) : null };
    },

    'sign-out': (_, request) => {
      const session = sessionOf(request);
      const person = bearer(service, 'session', session);
      // Messages for this person must not reach whoever holds the phone next.
      db.run`update account set pushkey = '' where masterid = ${person?.uid}`;
      spend(db, session);
    },

    'mail-verification': (_, request) => {
      const person = bearer(service, 'session', sessionOf(request));
      if (!person) throw new Refusal('auth/user-token-expired');
      mailVerification(person, request.origin);
    },

    'mail-reset': ({ email }, { origin }) => {
      const person = byEmail(email);
      if (!person) throw new Refusal('auth/user-not-found');
      const link = `${origin}/service/mail/reset?code=${ticket(service, 'reset', person.uid)}`;
      say(`Mail to ${person.email}: choose a new password at ${link}`);
    },
  });
};

/** The sign-in kits: who can be chosen in them, and what they say of whoever was. */
export const kitChooser = (service: Service): Responder => {
  const { db } = service;
  /** Those who sign in by e-mail are in none. */
  const known = (kit: Kit) => {
    if (!kits.includes(kit)) throw new Refusal('auth/operation-not-allowed');
    return kit;
  };
  const choose = (person: SignIn) => {
    const { uid, kitid, name, email, photo, provider } = person;
    return { uid, id: kitid, name, email, photo, token: ticket(service, provider as Kit, uid) };
  };

  return actions(service, '/service/kits/', {
    people: ({ kit }) => ({
      people: db.all`select uid, name, email, photo from sign_in where provider = ${known(kit)} order by rowid`,
    }),

    choose: ({ kit, uid }) => {
      const person = signInOf(db, String(uid));
      if (person?.provider !== known(kit)) throw new Refusal('auth/user-not-found');
      return choose(person);
    },

    'someone-new': ({ kit, name, email }) => {
      const before = db.get<SignIn>`
        select * from sign_in where provider = ${known(kit)} and email = ${String(email).toLowerCase()}`;
      if (before) return choose(before);
      const uid = kit === 'kakao' || kit === 'naver' ? kit.toUpperCase() + randomNumber() : newUid();
      addSignIn(db, { uid, provider: kit, name: String(name), email: String(email) });
      return choose(signInOf(db, uid)!);
    },
  });
};
