import type { ParamProvider } from '@app/core/param/param';
import { byEmail, signUpSteps } from '@app/core/param/records/accounts';
import type { AcctType } from '@app/core/session/account';
import type { DatahelperProvider } from '@app/core/session/datahelper';
import { signInKind, type SocialUser } from '@app/core/signin/social-user';
import type { Person } from '@app/hosted/hosted';

const linked = (person: Person) => person.providerData[0]?.email;

const userEmail = (person: Person, session: DatahelperProvider) =>
  person.email || session.social_email || linked(person) || '';

/** Agencies and hosts sign in with the address itself, so what the device remembers comes last. */
const companyEmail = (person: Person, session: DatahelperProvider) =>
  person.email || linked(person) || session.social_email || '';

const picture = (person: Person, session: DatahelperProvider) => person.photoURL || session.photoURL || '';

/** Who signed in, for a device that doesn't remember them. */
export const socialUser = (person: Person, session: DatahelperProvider) => ({
  userId: person.uid,
  name: person.displayName || userEmail(person, session),
  email: userEmail(person, session),
  accttype: session.acct_type() as SocialUser['accttype'],
  social: signInKind(session.social_type) ?? 'email',
  photoURL: picture(person, session),
}) satisfies SocialUser;

type SignUp = (person: Person, session: DatahelperProvider, param: ParamProvider) => string;

/** Where a signed-in person without an account makes one, by the kind that they chose. Each writes what its page reads. */
export const signUps: Partial<Record<AcctType, SignUp>> = {
  usr: (person, session, param) => {
    const email = userEmail(person, session);
    const photoURL = picture(person, session);
    param.create_usr = { masterid: person.uid, logintype: 3, email, photoURL, nickname: '' };
    return '/create/usr';
  },
  biz: (person, session, param) => {
    param.create_biz = { ...company(person, session), bizflg: signUpSteps.profile };
    return '/create/biz';
  },
  host: (person, session, param) => {
    param.create_host = { ...company(person, session), hostflg: signUpSteps.profile };
    return '/create/host';
  },
  bizorhost: (person, session, param) => {
    const { masterid, email } = company(person, session);
    param.bizorhost = { flg: signUpSteps.profile, masterid, email };
    return '/biz-or-host';
  },
};

const company = (person: Person, session: DatahelperProvider) => ({
  masterid: person.uid,
  logintype: byEmail,
  email: companyEmail(person, session),
});
