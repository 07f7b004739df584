import { inject, Injectable } from '@angular/core';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { Settings } from '@app/device/settings';

/** When something was tried. One that `lasts` stays until it is settled, and one with a draft as long as its words stand there. */
export type Tried = { since: number; draft?: string; lasts?: boolean };

/** Whoever does the same much later means it again. */
const sameTry = 10 * 60_000;

const isOver = ({ since, draft, lasts }: Tried) => !lasts && !draft && Date.now() >= since + sameTry;

/**
 * The tries that were never answered, on the phone: they outlive the page and the app. Each has a key of its own, so tabs don't
 * disturb each other.
 */
@Injectable({ providedIn: 'root' })
export class Deeds {
  private readonly settings = inject(Settings);
  private readonly datahelper = inject(DatahelperProvider);
  private readonly run = Math.random().toString(36).slice(2);
  private count = 0;

  placeOf(name: string, about: number | '' = '') {
    return `deed ${this.datahelper.getMyAcctId()} ${name} ${about}#`;
  }

  newKey(place: string) {
    return `${place}${this.run} ${++this.count}`;
  }

  /** Whether this run of the app has made a try. */
  isOwn(key: string) {
    return key.split('#').at(-1)!.startsWith(`${this.run} `);
  }

  /** Whether this person has left a deed of this name open. */
  isOpen(name: string) {
    return this.settings.under(this.placeOf(name)).length > 0;
  }

  async open<T extends Tried>(place: string): Promise<{ key: string; tried: T }[]> {
    const all = await this.settings.look<T>(place);
    await Promise.all(all.filter(([, tried]) => isOver(tried)).map(([key]) => this.forget(key)));
    const open = all.filter(([, tried]) => !isOver(tried)).map(([key, tried]) => ({ key, tried }));
    return open.sort((one, other) => one.tried.since - other.tried.since);
  }

  keep<T extends Tried>(key: string, tried: T) {
    return this.settings.set(key, tried);
  }

  forget(key: string) {
    return this.settings.remove(key);
  }

  /** Somebody is signed in: so they have signed up, and what is too old to be tried again goes. */
  async tidy() {
    const all = await this.settings.look<Tried>('deed ');
    await Promise.all(all.map(([key, tried]) => (key.startsWith('deed 0 ') || isOver(tried)) && this.forget(key)));
  }

  /** The words of a draft are gone: whoever writes the same later means it again. */
  async release(draft: string) {
    for (const [key, tried] of await this.mine()) if (tried.draft === draft) void this.keep(key, { ...tried, draft: undefined });
  }

  /** The person signs out, and their words go with them. What costs money stays open. */
  async leave() {
    await Promise.all((await this.mine()).map(([key, { lasts }]) => !lasts && this.forget(key)));
  }

  /** Another tab may have settled some of them, and begun others. */
  private mine() {
    return this.settings.look<Tried>(`deed ${this.datahelper.getMyAcctId()} `);
  }
}
