import { recall, remember, remembered } from '@app/device/memory';
import { wait } from '@app/device/wait';
import { BehaviorSubject } from 'rxjs';
import type { Fields } from '../hosted';
import { askService, HostedError } from '../local-service';
import { session } from '../signed-in';

/** A change of a document that the service doesn't have yet; without fields the document goes. */
export type Write = { path: string; fields?: Fields };

const shelf = 'hosted.unsent ';
const again = 1000;
/** So many writes go out together. */
const together = 50;

/**
 * What was written on this device and still has to go out, in its order, also after the app was closed. Each write is kept
 * under a key of its own, as other tabs have theirs.
 */
export class Outbox {
  private readonly keys = new Map<Write, string>();
  readonly unsent = new BehaviorSubject<readonly Write[]>(this.left());
  private readonly answers = new Map<Write, (answer: Promise<void>) => void>();
  private readonly refused = new WeakSet<Write>();
  private count = 0;

  constructor() {
    if (this.unsent.value.length) void this.send();
  }

  /** The promise is kept once the service has it, and broken when it refuses. */
  add(write: Write) {
    const answer = new Promise<void>((resolve) => this.answers.set(write, resolve));
    const place = `${Date.now()}.${String(++this.count).padStart(9, '0')}`;
    this.keys.set(write, `${shelf}${place} ${Math.random()}`);
    remember(this.keys.get(write)!, write);
    this.unsent.next([...this.unsent.value, write]);
    if (this.unsent.value.length === 1) void this.send();
    return answer;
  }

  isRefused = (write: Write) => this.refused.has(write);

  empty() {
    for (const key of remembered(shelf)) remember(key, undefined);
    this.drop(this.unsent.value);
  }

  private left() {
    const kept = remembered(shelf).map((key) => ({ key, write: recall<Write>(key) }));
    for (const { key, write } of kept) if (write?.path) this.keys.set(write, key);
    return [...this.keys.keys()];
  }

  private async send() {
    while (this.unsent.value.length) {
      const writes = this.unsent.value.slice(0, together);
      // Whatever fails is the network's fault, and tried again; so is an answer that says nothing.
      const answer = await askService<{ codes?: string[] }>('hosted/documents/write', { writes }, session()).catch(() => undefined);
      if (answer?.codes?.length === writes.length) this.settle(writes, answer.codes);
      else await wait(again);
    }
  }

  private settle(writes: readonly Write[], codes: readonly string[]) {
    writes.forEach((write, k) => {
      if (codes[k]) this.refused.add(write);
      this.answers.get(write)?.(codes[k] ? Promise.reject(new HostedError(codes[k])) : Promise.resolve());
      this.answers.delete(write);
    });
    this.drop(writes);
  }

  private drop(writes: readonly Write[]) {
    for (const write of writes) {
      remember(this.keys.get(write)!, undefined);
      this.keys.delete(write);
    }
    this.unsent.next(this.unsent.value.filter((one) => !writes.includes(one)));
  }
}
