import { Injectable } from '@angular/core';
import { type Driver, drivers } from './settings-drivers';
import { wait } from './wait';

/** The settings that survive a restart. Lists and records come back as they were stored. */
@Injectable({ providedIn: 'root' })
export class Settings {
  private opened?: Promise<OpenSettings>;
  private known?: ReadonlyMap<string, string>;
  /** What this run alone knows, since it isn't stored yet or can't be. */
  private readonly unsaved = new Set<string>();

  /**
   * Opens them; the other operations also do it by themselves. Answers false when the settings of last time were
   * damaged, so that the app begins without them and must say so.
   */
  async open() {
    const { damaged } = await this.ready();
    return !damaged;
  }

  async get<T>(key: string): Promise<T | null> {
    const { texts } = await this.ready();
    return JSON.parse(texts.get(key) ?? 'null');
  }

  /** The same at once, for what is asked once the app is running; before they are open there is nothing. */
  peek<T>(key: string): T | null {
    return JSON.parse(this.known?.get(key) ?? 'null');
  }

  /** All that is known under keys which begin so: what several tabs keep side by side. */
  under<T>(beginning: string): [key: string, value: T][] {
    const found = [...(this.known ?? [])].filter(([key]) => key.startsWith(beginning));
    return found.map(([key, text]) => [key, JSON.parse(text)]);
  }

  /** The same as it is now, also in other tabs. */
  async look<T>(beginning: string): Promise<[key: string, value: T][]> {
    const { texts, driver } = await this.ready();
    const stored = await driver?.look?.().catch(() => undefined);
    if (stored) {
      const isShared = (key: string) => key.startsWith(beginning) && !this.unsaved.has(key);
      for (const key of [...texts.keys()].filter(isShared)) texts.delete(key);
      for (const [key, text] of stored) if (isShared(key)) texts.set(key, text);
    }
    return this.under(beginning);
  }

  /**
   * An absent value removes the key. What can't be stored lasts until the app ends, so nobody is kept from going on, and what
   * was stored before stays beneath it. Answers whether it is stored.
   */
  async set(key: string, value: unknown) {
    const text = value === undefined || value === null ? undefined : JSON.stringify(value);
    const { texts, driver } = await this.ready();
    if (text === undefined) texts.delete(key);
    else texts.set(key, text);
    this.unsaved.add(key);
    try {
      await (text === undefined ? driver?.remove(key) : driver?.set(key, text));
      if (texts.get(key) === text) this.unsaved.delete(key);
      return !!driver;
    } catch {
      console.warn(`The setting "${key}" could not be stored`);
      return false;
    }
  }

  /** The same where nobody waits for it. */
  keep(key: string, value: unknown) {
    void this.set(key, value);
  }

  remove(key: string) {
    return this.set(key, undefined);
  }

  /** Removes all keys that begin so. */
  async clear(beginning: string) {
    await Promise.all((await this.look(beginning)).map(([key]) => this.remove(key)));
  }

  private ready() {
    return (this.opened ??= openSettings(drivers()).then((settings) => {
      this.known = settings.texts;
      return settings;
    }));
  }
}

interface OpenSettings {
  texts: Map<string, string>;
  /** Without any driver that works, the settings last until the app ends. */
  driver?: Driver;
  damaged: boolean;
}

/** A damaged copy stays where it is, for whoever wants to rescue it, and the next one takes its place. */
const copies = ['zelvoria', 'zelvoria-2', 'zelvoria-3', 'zelvoria-4'];

/** Some drivers never answer; the next one then takes over for this run of the app. */
const patience = 8000;

export async function openSettings(drivers: readonly Driver[]): Promise<OpenSettings> {
  for (const driver of drivers) {
    const settings = await Promise.race([openWith(driver), wait(patience)]);
    if (settings) return settings;
  }
  return { texts: new Map(), damaged: false };
}

async function openWith(driver: Driver): Promise<OpenSettings | undefined> {
  for (const copy of copies) {
    const texts = await read(driver, copy);
    if (texts) return { texts, driver, damaged: copy !== copies[0] && texts.size === 0 };
  }
  return undefined;
}

async function read(driver: Driver, copy: string) {
  try {
    const entries = await driver.open(copy);
    for (const [, text] of entries) JSON.parse(text);
    return new Map(entries);
  } catch {
    console.warn(`The settings "${copy}" cannot be read`);
    return undefined;
  }
}
