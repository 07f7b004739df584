import type { CapacitorSQLitePlugin } from '@capacitor-community/sqlite';
import { answer, inStore } from './indexed-db';
import { onPhone } from './platform';
import { GuardedDriver } from './vault';

/** Keeps texts by key in copies that have names. */
export interface Driver {
  /** Opens a copy, created when it is missing, and answers all that it holds. */
  open(name: string): Promise<[key: string, text: string][]>;
  /** All that the copy holds now, where other tabs may change it too. */
  look?(): Promise<[key: string, text: string][]>;
  set(key: string, text: string): Promise<unknown>;
  remove(key: string): Promise<unknown>;
}

class SqliteDriver implements Driver {
  private plugin!: CapacitorSQLitePlugin;
  private database = '';

  async open(name: string) {
    this.database = name;
    const database = name;
    // Registered here, because the package's own entry brings a whole database for browsers along.
    const { registerPlugin } = await import('@capacitor/core');
    this.plugin = registerPlugin('CapacitorSQLite');
    // The native side outlives a reload of the web view and refuses a second connection.
    await this.plugin.closeConnection({ database }).catch(() => undefined);
    await this.plugin.createConnection({ database, version: 1, encrypted: false, mode: 'no-encryption' });
    await this.plugin.open({ database });
    await this.plugin.execute({ database, statements: 'create table if not exists settings (key text primary key, value text)' });
    const { values = [] } = await this.plugin.query({ database, statement: 'select key, value from settings', values: [] });
    // On iOS the first row names the columns.
    return values.filter((row) => 'key' in row).map((row): [string, string] => [row.key, row.value]);
  }

  set(key: string, text: string) {
    return this.run('insert or replace into settings (key, value) values (?, ?)', [key, text]);
  }

  remove(key: string) {
    return this.run('delete from settings where key = ?', [key]);
  }

  private run(statement: string, values: string[]) {
    return this.plugin.run({ database: this.database, statement, values });
  }
}

export class IndexedDbDriver implements Driver {
  private name = '';

  open(name: string) {
    this.name = name;
    return this.look();
  }

  look() {
    return this.use('readonly', async (settings) => {
      const [keys, texts] = await Promise.all([answer(settings.getAllKeys()), answer(settings.getAll())]);
      return keys.map((key, k): [string, string] => [String(key), texts[k]]);
    });
  }

  set(key: string, text: string) {
    return this.use('readwrite', (settings) => answer(settings.put(text, key)));
  }

  remove(key: string) {
    return this.use('readwrite', (settings) => answer(settings.delete(key)));
  }

  private use<T>(mode: IDBTransactionMode, work: (settings: IDBObjectStore) => Promise<T>) {
    return inStore(this.name, 'settings', mode, work);
  }
}

export class LocalStorageDriver implements Driver {
  private prefix = '';

  open(name: string) {
    this.prefix = `${name}/`;
    return this.look();
  }

  async look() {
    return Object.entries(localStorage)
      .filter(([key]) => key.startsWith(this.prefix))
      .map(([key, text]): [string, string] => [key.slice(this.prefix.length), text]);
  }

  async set(key: string, text: string) {
    localStorage.setItem(this.prefix + key, text);
  }

  async remove(key: string) {
    localStorage.removeItem(this.prefix + key);
  }
}

/** The first one that works is used. */
export const drivers = (): Driver[] => {
  const anywhere = [new IndexedDbDriver(), new LocalStorageDriver()];
  return onPhone() ? [new SqliteDriver(), ...anywhere].map((driver) => new GuardedDriver(driver)) : anywhere;
};
