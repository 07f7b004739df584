import type { AddressInfo } from 'node:net';
import path from 'node:path';
import { parseArgs } from 'node:util';
import { tellMore } from './stories/demo/tell';
import { whoCanSignIn } from './hosted/sign-in';
import { createService } from './service';
import { remedy } from './base/remedy';
import { serve, site } from './base/server';

const { values } = parseArgs({
  options: {
    port: { type: 'string', default: '8100' },
    data: { type: 'string', default: 'data' },
    pictures: { type: 'string' },
    site: { type: 'string' },
    /** Seconds until a review is done. */
    review: { type: 'string', default: '20' },
    /** So many stories at least, to measure long lists with. */
    crowd: { type: 'string', default: '0' },
  },
});

/** What to do about a failure, where that is known. */
const adviceOn = (failure: unknown) => {
  const { syscall, code } = failure as NodeJS.ErrnoException;
  const isPort = syscall === 'listen' || code === 'ERR_SOCKET_BAD_PORT';
  return isPort ? `Port ${values.port} is taken, or not for everybody. Choose another one: PORT=8200 npm start` : remedy(failure);
};

try {
  const { responders, service, upgrade } = createService({
    data: path.resolve(values.data),
    pictures: values.pictures && path.resolve(values.pictures),
    reviewAfter: Number(values.review) * 1000,
  });
  tellMore(service.db, service.now(), Number(values.crowd));
  if (values.site) responders.push(site(path.resolve(values.site)));
  const server = await serve(responders, Number(values.port), upgrade);
  const { port } = server.address() as AddressInfo;
  process.send?.(port);
  console.log(values.site ? `Zelvoria is open at http://localhost:${port}. Sign in as` : 'Sign in as');
  console.log(whoCanSignIn(service.db));
  console.log('Text messages and mails, with the codes in them, arrive here.');
} catch (error) {
  const advice = adviceOn(error);
  if (!advice) throw error;
  console.error(advice);
  process.exit(1);
}
