import type { Responder } from '../base/server';

const identifier = /^[a-z]+,[\w-]+$/i;

/**
 * Short links to one thing in the app, named as "kind,id". The address itself carries the name, so nothing is kept.
 * Opened in a browser, it leads into the app, which finds the name in `?link=`.
 */
export const links: Responder = ({ method, path, json, origin }) => {
  if (method === 'POST' && path === '/service/links') {
    const { canonicalIdentifier: link } = json();
    if (!identifier.test(link)) return { status: 400, text: 'A link needs a canonicalIdentifier in the form "kind,id".' };
    return { json: { url: `${origin}/service/links/${link}` } };
  }
  const [, link] = /^\/service\/links\/(.+)$/.exec(path) ?? [];
  return method === 'GET' && identifier.test(link) ? { redirect: `/?link=${link}` } : undefined;
};
