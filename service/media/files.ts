import type { Media } from './media';
import type { Responder } from '../base/server';

/** Upload addresses, uploads and what is read back of them. */
export const files = (media: Media): Responder => async ({ method, path, query, headers, body, origin }) => {
  if (method === 'GET' && path === '/service/api/aws/sign') {
    const ticket = media.sign(query.get('file-name') ?? '', query.get('file-type') ?? '');
    if (!ticket) return { status: 403, text: 'This name or kind of file is not taken.' };
    return { json: { signedRequest: `${origin}/service/upload/${ticket}` } };
  }
  const [, ticket] = /^\/service\/upload\/([\w-]+)$/.exec(path) ?? [];
  if (method === 'PUT' && ticket) {
    const type = headers['content-type']?.split(';')[0] ?? '';
    return (await media.store(ticket, type, body)) ? { text: '' } : { status: 403, text: 'Not taken.' };
  }
  const [, folder, size, name] = /^\/service\/media\/([^/]+)\/([^/]+)\/([^/]+)$/.exec(path) ?? [];
  if (method !== 'GET' || !folder) return undefined;
  const file = await media.find(folder, size, name);
  return file ? { file } : { status: 404, text: 'No such file.' };
};
