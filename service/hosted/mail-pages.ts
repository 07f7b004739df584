import { isPassword } from '@app/common/forms/rules';
import type { Request, Responder, Response } from '../base/server';
import type { Service } from '../topic';
import { bearer, hashed, spend } from './sign-in';

/** A small page of the web, outside the app. */
export const page = (title: string, content: string, lang = 'en'): Response => ({
  type: 'text/html; charset=utf-8',
  text: `<!doctype html>
<html lang="${lang}">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title} · Zelvoria</title>
<style>
  :root { color-scheme: light dark; font: 17px/1.5 system-ui, sans-serif }
  body { display: grid; place-content: center; gap: 16px; min-height: 90vh; margin: 0 auto; padding: 24px; max-width: 22em }
  h1 { font-size: 1.5em; line-height: 1.25; margin: 0 }
  p { margin: 0 }
  form { display: grid; gap: 12px }
  input, button { font: inherit; min-height: 48px; padding: 0 14px; border-radius: 12px; border: 1px solid #8886 }
  button { border: 0; background: CanvasText; color: Canvas; font-weight: 600 }
</style>
<h1>${title}</h1>
${content}
</html>`,
});

const outdated = page('This link is no longer valid', '<p>Ask for a new mail in the app.</p>');

const passwordForm = page('Choose a new password', `
  <form method="post">
    <label for="password">8 to 20 letters, digits and marks</label>
    <input id="password" name="password" type="password" minlength="8" maxlength="20" required autocomplete="new-password" autofocus>
    <button>Save</button>
  </form>`);

/** Where the links in the hosted authentication's mails lead. */
export const mailPages = (service: Service): Responder => {
  const { db } = service;

  const verify = ({ query }: Request) => {
    const code = query.get('code');
    const person = bearer(service, 'verify', code);
    if (!person) return outdated;
    db.run`update sign_in set verified = 1 where uid = ${person.uid}`;
    return page('Your address is verified', '<p>You can go back to the app now.</p>');
  };

  const reset = ({ query, method, body }: Request) => {
    const code = query.get('code');
    const person = bearer(service, 'reset', code);
    if (!person) return outdated;
    const password = method === 'POST' ? (new URLSearchParams(body.toString()).get('password') ?? '') : '';
    if (!isPassword(password)) return passwordForm;
    db.transaction(() => {
      db.run`update sign_in set password = ${hashed(password)}, verified = 1 where uid = ${person.uid}`;
      db.run`delete from ticket where uid = ${person.uid} and purpose = 'session'`;
      spend(db, code);
    });
    return page('Your password is changed', '<p>Sign in to the app with it.</p>');
  };

  return (request) => {
    if (request.path === '/service/mail/verify') return verify(request);
    if (request.path === '/service/mail/reset') return reset(request);
    return undefined;
  };
};
