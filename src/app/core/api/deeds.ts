import { inject, Injectable } from '@angular/core';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { heldNames, hold, inTurn } from '@app/device/in-turn';
import { Settings } from '@app/device/settings';
import { CallFailure } from './calls';

/** One that `lasts` stays until it is settled. */
type Tried = { since: number; lasts?: boolean };

/** One that was never answered. If the run of the app that made it `hasEnded`, it belongs to whoever comes next. */
export type Open<T> = T & Tried & { key: string; hasEnded: boolean };

/** How long one waits for another: two commands that nobody answers. */
const patience = 30_000;

/** How long an editor may wait for whoever comes back to it. */
const month = 30 * 24 * 3_600_000;

/**
 * The tries that were never answered, on the phone: they outlive the page and the app.
 *
 *     const key = await deeds.begin(place, { what });                                      // before it leaves
 *     …
 *     await deeds.forget(key);                                                             // once it is known how it ended
 *
 * Each belongs to the run of the app that has made it, for as long as that one lives. Others may look at it, and forget it for
 * themselves only.
 */
@Injectable({ providedIn: 'root' })
export class Deeds {
  private readonly settings = inject(Settings);
  private readonly datahelper = inject(DatahelperProvider);
  /** The own ones, and how to let them go. */
  private readonly own = new Map<string, () => void>();
  private readonly forgotten = new Set<string>();

  /** Where the tries of one kind stand, of whoever is signed in now. */
  placeOf(name: string, about: number | '' = '') {
    return `${this.mine()}${name} ${about}#`;
  }

  /** Whether this person has left a deed of this name open. */
  isOpen(name: string) {
    return this.settings.under(this.placeOf(name)).length > 0;
  }

  /** Whatever looks for a try of one kind or makes one waits for the other, in this tab and in others. One that waits `tooLong` never begins. */
  async alone<T>(place: string, work: () => Promise<T>, tooLong?: () => unknown): Promise<T> {
    let began = false;
    const begin = () => {
      began = true;
      this.check(place);
      return work();
    };
    try {
      return await inTurn(place, patience, begin);
    } catch (failure) {
      if (began) throw failure;
      tooLong?.();
      throw new CallFailure('refused');
    }
  }

  /** Keeps a try that is about to leave; answers its key. */
  async begin<T extends object>(place: string, tried: T & { lasts?: boolean }) {
    this.check(place);
    const key = `${place}${Math.random().toString(36).slice(2)}`;
    this.own.set(key, await hold(key));
    await this.settings.set(key, { ...tried, since: Date.now() });
    return key;
  }

  /** Adds what has been learnt of it. */
  note<T extends object>(key: string, more: T) {
    return this.settings.set(key, { ...this.settings.peek<object>(key), ...more });
  }

  /** What was tried and never answered, in its order. */
  async open<T extends object>(place: string): Promise<Open<T>[]> {
    const tries = await this.look<T>(place);
    this.check(place);
    return tries;
  }

  async forget(key: string) {
    this.forgotten.add(key);
    const isOthers = !this.own.has(key) && (await heldNames()).includes(key);
    if (!isOthers) await this.settings.remove(key);
    this.own.get(key)?.();
    this.own.delete(key);
  }

  /** Somebody is signed in: so they have signed up, and what nobody comes back to goes. */
  async tidy() {
    const isOver = ({ since, lasts, hasEnded }: Open<object>) => hasEnded && !lasts && Date.now() > since + month;
    for (const one of await this.look('deed ')) if (one.key.startsWith('deed 0 ') || isOver(one)) await this.forget(one.key);
  }

  /** The person signs out, and their words go with them. What costs money stays open. */
  async leave() {
    for (const { key, lasts } of await this.look(this.mine())) if (!lasts) await this.forget(key);
  }

  private async look<T extends object>(beginning: string) {
    const all = await this.settings.look<T & Tried>(beginning);
    const held = await heldNames();
    const open = all.filter(([key]) => !this.forgotten.has(key));
    const tries = open.map(([key, tried]): Open<T> => ({ ...tried, key, hasEnded: !this.own.has(key) && !held.includes(key) }));
    return tries.sort((one, other) => one.since - other.since);
  }

  private mine() {
    return `deed ${this.datahelper.getMyAcctId()} `;
  }

  /** Nothing is done in the name of whoever has signed in meanwhile. */
  private check(place: string) {
    if (!place.startsWith(this.mine())) throw new CallFailure('left');
  }
}
