import type { AddressInfo } from 'node:net';
import path from 'node:path';
import { parseArgs } from 'node:util';
import { tellMore } from './stories/demo/tell';
import { whoCanSignIn } from './hosted/sign-in';
import { createService } from './service';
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

const { responders, service, upgrade } = createService({
  data: path.resolve(values.data),
  pictures: values.pictures && path.resolve(values.pictures),
  reviewAfter: Number(values.review) * 1000,
});
tellMore(service.db, service.now(), Number(values.crowd));
if (values.site) responders.push(site(path.resolve(values.site)));

try {
  const server = await serve(responders, Number(values.port), upgrade);
  const { port } = server.address() as AddressInfo;
  process.send?.(port);
  console.log(`Zelvoria is open at http://localhost:${port}. Sign in as`);
  console.log(whoCanSignIn(service.db));
} catch (error) {
  if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error;
  console.error(`Port ${values.port} is taken. Choose another one: PORT=8200 npm start`);
  process.exit(1);
}
