import { BehaviorSubject } from 'rxjs';
import type { Fields } from '../hosted';
import { askService, HostedError } from '../local-service';
import { session } from './auth';

/** A change of a document that the service doesn't have yet; without fields the document goes. */
export type Write = { path: string; fields?: Fields };

const key = 'hosted.unsent';
const again = 1000;

/** What was written on this device and still has to go out, one after another, also after the app was closed. */
export class Outbox {
  readonly unsent = new BehaviorSubject<readonly Write[]>(JSON.parse(localStorage.getItem(key) ?? '[]'));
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
    for (let [next] = this.unsent.value; next; [next] = this.unsent.value) {
      const { path, fields } = next;
      const answer = askService<void>(`hosted/documents/${fields ? 'merge' : 'delete'}`, { path, fields }, session());
      const heard = await answer.then(() => true, isRefusal);
      if (heard) this.settle(next, answer);
      else await new Promise((resolve) => setTimeout(resolve, again));
    }
  }

  private settle(write: Write, answer: Promise<void>) {
    this.answers.get(write)?.(answer);
    this.answers.delete(write);
    this.keep(this.unsent.value.filter((one) => one !== write));
  }

  private keep(writes: readonly Write[]) {
    localStorage.setItem(key, JSON.stringify(writes));
    this.unsent.next(writes);
  }
}

/** Anything else is the network's fault, and tried again. */
const isRefusal = (error: unknown) => error instanceof HostedError && !!error.code;
