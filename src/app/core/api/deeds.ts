import { inject, Injectable } from '@angular/core';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { heldNames, holdForLife } from '@app/device/in-turn';
import { Settings } from '@app/device/settings';

/** When something was tried. One that `lasts` stays until it is settled. */
export type Tried = { since: number; lasts?: boolean };

/** One that was never answered. If its run of the app `hasEnded`, it belongs to whoever comes next. */
export type Open<T> = T & { key: string; hasEnded: boolean };

/** Whoever does the same much later means it again. */
export const isRecent = ({ since }: Tried) => Date.now() < since + 10 * 60_000;

const runOf = (key: string) => key.split('#').at(-1)!.split(' ')[0];

/** An editor keeps its words under the name of its deed. */
const draftOf = (key: string) => key.replace(/^deed (.*) \d*#.*$/, 'draft $1');

/**
 * The tries that were never answered, on the phone: they outlive the page and the app. Each belongs to the run of the app that
 * has made it: as long as that one lives, other tabs may look at its tries, and forget them for themselves only.
 */
@Injectable({ providedIn: 'root' })
export class Deeds {
  private readonly settings = inject(Settings);
  private readonly datahelper = inject(DatahelperProvider);
  private readonly run = `run-${Math.random().toString(36).slice(2)}`;
  private readonly forgotten = new Set<string>();
  private count = 0;

  constructor() {
    holdForLife(this.run);
  }

  placeOf(name: string, about: number | '' = '') {
    return `deed ${this.datahelper.getMyAcctId()} ${name} ${about}#`;
  }

  newKey(place: string) {
    return `${place}${this.run} ${++this.count}`;
  }

  /** Whether this person has left a deed of this name open. */
  isOpen(name: string) {
    return this.settings.under(this.placeOf(name)).length > 0;
  }

  /** In their order. What an ended run has left is over after a while, unless its words still stand in their editor. */
  async open<T extends Tried>(place: string): Promise<Open<T>[]> {
    const all = await this.settings.look<T>(place);
    const living = [this.run, ...(await heldNames())];
    const open: Open<T>[] = [];
    for (const [key, tried] of all) {
      const hasEnded = !living.includes(runOf(key));
      if (hasEnded && !tried.lasts && !isRecent(tried) && !this.settings.peek(draftOf(key))) await this.settings.remove(key);
      else if (!this.forgotten.has(key)) open.push({ ...tried, key, hasEnded });
    }
    return open.sort((one, other) => one.since - other.since);
  }

  keep<T extends Tried>(key: string, tried: T) {
    return this.settings.set(key, tried);
  }

  /** Whoever has made it in another tab may still need it. */
  async forget(key: string) {
    this.forgotten.add(key);
    const run = runOf(key);
    if (run === this.run || !(await heldNames()).includes(run)) await this.settings.remove(key);
  }

  /** Somebody is signed in: so they have signed up, and what is too old to be tried again goes. */
  async tidy() {
    for (const { key } of await this.open('deed ')) if (key.startsWith('deed 0 ')) await this.forget(key);
  }

  /** The person signs out, and their words go with them. What costs money stays open. */
  async leave() {
    const mine = await this.settings.look<Tried>(`deed ${this.datahelper.getMyAcctId()} `);
    await Promise.all(mine.map(([key, { lasts }]) => !lasts && this.settings.remove(key)));
  }
}
