import { recall, remember } from '@app/device/memory';
import { BehaviorSubject } from 'rxjs';
import type { Fields } from '../hosted';
import { askService, HostedError } from '../local-service';
import { session } from './auth';

/** A change of a document that the service doesn't have yet; without fields the document goes. */
export type Write = { path: string; fields?: Fields };

const key = 'hosted.unsent';
const again = 1000;
/** So many writes go out together. */
const together = 50;

/** What was written on this device and still has to go out, in its order, also after the app was closed. */
export class Outbox {
  readonly unsent = new BehaviorSubject<readonly Write[]>(recall<Write[]>(key) ?? []);
  private readonly answers = new Map<Write, (answer: Promise<void>) => void>();

  constructor() {
    if (this.unsent.value.length) void this.send();
  }

  /** The promise is kept once the service has it, and broken when it refuses. */
  add(write: Write) {
    const answer = new Promise<void>((resolve) => this.answers.set(write, resolve));
    this.keep([...this.unsent.value, write]);
    if (this.unsent.value.length === 1) void this.send();
    return answer;
  }

  empty = () => this.keep([]);

  private async send() {
    while (this.unsent.value.length) {
      const writes = this.unsent.value.slice(0, together);
      // Whatever fails is the network's fault, and tried again.
      const answer = await askService<{ codes: string[] }>('hosted/documents/write', { writes }, session()).catch(() => undefined);
      if (answer) this.settle(writes, answer.codes);
      else await new Promise((resolve) => setTimeout(resolve, again));
    }
  }

  private settle(writes: readonly Write[], codes: readonly string[]) {
    writes.forEach((write, k) => {
      this.answers.get(write)?.(codes[k] ? Promise.reject(new HostedError(codes[k])) : Promise.resolve());
      this.answers.delete(write);
    });
    this.keep(this.unsent.value.filter((one) => !writes.includes(one)));
  }

  private keep(writes: readonly Write[]) {
    remember(key, writes);
    this.unsent.next(writes);
  }
}
