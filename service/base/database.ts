import fs from 'node:fs';
import path from 'node:path';
import Database from 'libsql';

type Value = string | number | bigint | null;
type Bound = Value | boolean | undefined | Date;

/** A piece of a statement with its values, to be used inside others. */
export class Sql {
  constructor(
    readonly text: readonly string[],
    readonly values: readonly (Bound | Sql)[],
  ) {}
}

export const sql = (text: TemplateStringsArray, ...values: (Bound | Sql)[]) => new Sql(text, values);

/**
 * The service's one SQLite file. Values are always bound:
 * `` db.all`select * from story where acctid = ${acctid}` ``
 */
export class Db {
  /** What others are told once the transaction has ended well. */
  private news: (() => void)[] = [];

  private constructor(private readonly file: Database.Database) {}

  static inMemory() {
    return new Db(new Database(':memory:'));
  }

  /** Opens the file. A damaged one is set aside, never overwritten; one that another program holds is left alone. */
  static open(file: string, say: (line: string) => void = console.log): Db {
    const folder = path.dirname(file);
    fs.mkdirSync(folder, { recursive: true });
    fs.accessSync(folder, fs.constants.W_OK);
    try {
      const db = new Db(new Database(file));
      db.file.exec('pragma busy_timeout = 2000; pragma journal_mode = wal');
      if (db.get<{ quick_check: string }>`pragma quick_check(1)`?.quick_check !== 'ok') throw damaged;
      return db;
    } catch (error) {
      if (!isDamage(error)) throw error;
      const kept = setAside(file);
      say(`The database could not be read. It was kept as ${kept}; a new one begins.`);
      return Db.open(file, say);
    }
  }

  /** All rows, as records. */
  all<T = Record<string, never>>(text: TemplateStringsArray, ...values: (Bound | Sql)[]): T[] {
    const whole = joined(text, values);
    return this.file.prepare(whole.text).all(bound(whole.values)) as T[];
  }

  /** The first row, if there is one. */
  get<T = Record<string, never>>(text: TemplateStringsArray, ...values: (Bound | Sql)[]): T | undefined {
    return this.all<T>(text, ...values)[0];
  }

  /** Changes something; answers how many rows, and the id of a new one. */
  run(text: TemplateStringsArray, ...values: (Bound | Sql)[]) {
    const whole = joined(text, values);
    const { changes, lastInsertRowid } = this.file.prepare(whole.text).run(bound(whole.values));
    return { changes, id: Number(lastInsertRowid) };
  }

  /** Adds a record; its fields are the columns. */
  insert(table: string, record: Record<string, Bound>) {
    return this.insertAll(table, [record]);
  }

  /** Adds records with the same fields; answers the id of the last one. */
  insertAll(table: string, records: readonly Record<string, Bound>[]) {
    if (!records.length) return 0;
    const columns = Object.keys(records[0]);
    const names = [table, ...columns].map(identifier);
    // All of them travel in one value: thousands of records take a few milliseconds.
    const values = columns.map((_, k) => `value ->> ${k}`).join(', ');
    const statement = this.file.prepare(
      `insert into ${names[0]} (${names.slice(1).join(', ')}) select ${values} from json_each(?)`,
    );
    const rows = records.map((record) => bound(columns.map((column) => record[column])));
    return Number(statement.run([JSON.stringify(rows)]).lastInsertRowid);
  }

  /** One row, found by its `idx`. */
  find<T>(table: string, idx: number): T | undefined {
    return this.file.prepare(`select * from ${identifier(table)} where idx = ?`).get(bound([idx])) as T | undefined;
  }

  delete(table: string, idx: number) {
    this.file.prepare(`delete from ${identifier(table)} where idx = ?`).run(bound([idx]));
  }

  /** Changes the given fields of one row, found by its `idx` or another key. */
  update(table: string, idx: number, record: Record<string, Bound>, key = 'idx') {
    const columns = Object.keys(record);
    if (!columns.length) return;
    const changes = columns.map((column) => `${identifier(column)} = ?`).join(', ');
    this.file
      .prepare(`update ${identifier(table)} set ${changes} where ${identifier(key)} = ?`)
      .run(bound([...Object.values(record), idx]));
  }

  /** Runs all of it or nothing. Inside another one it is a part of that. */
  transaction<T>(work: () => T): T {
    if (this.file.inTransaction) return work();
    // At once: whoever has read already can't wait for another program that writes.
    this.file.exec('begin immediate');
    let result: T;
    try {
      result = work();
      this.file.exec('commit');
    } catch (error) {
      this.news = [];
      // A full disk has ended it already.
      if (this.file.inTransaction) this.file.exec('rollback');
      throw error;
    }
    this.tellNews();
    return result;
  }

  /**
   * A way to tell others, such as `push`, that waits until all that is being written is kept. They never hear of what
   * isn't, and whoever writes has done so, whatever becomes of those who are told.
   */
  onceKept<Told extends unknown[]>(tell: (...told: Told) => void) {
    return (...told: Told) => {
      this.news.push(() => tell(...told));
      if (!this.file.inTransaction) this.tellNews();
    };
  }

  private tellNews() {
    for (const tell of this.news.splice(0)) {
      try {
        tell();
      } catch (error) {
        console.error('Something new was not told:', error);
      }
    }
  }

  /** For the service's own fixed statements (tables and indexes), never for anything received. */
  define(statements: string) {
    this.file.exec(statements);
  }

  close() {
    this.file.close();
  }
}

const damaged = new Error('damaged');

const isDamage = (error: unknown) =>
  error === damaged || ['SQLITE_NOTADB', 'SQLITE_CORRUPT'].includes((error as { code?: string }).code ?? '');

/** Moves a file, and what SQLite keeps beside it, out of the way; answers its new name. */
export const setAside = (file: string) => {
  const kept = `${file}.kept-${new Date().toISOString().replace(/\D/g, '').slice(0, 14)}`;
  for (const end of ['', '-wal', '-shm']) if (fs.existsSync(file + end)) fs.renameSync(file + end, kept + end);
  return kept;
};

type Whole = { text: string; values: Bound[] };

const joined = (text: readonly string[], values: readonly (Bound | Sql)[]): Whole =>
  values.reduce<Whole>(
    (whole, value, k) => {
      const part = value instanceof Sql ? joined(value.text, value.values) : { text: '?', values: [value] };
      return { text: whole.text + part.text + text[k + 1], values: [...whole.values, ...part.values] };
    },
    { text: text[0], values: [] },
  );

/**
 * The values of a statement. They may come from outside, and the driver ends the whole process at a record among them, and
 * at half an emoji: a text that was cut in its middle ends before it.
 */
const bound = (values: readonly Bound[]): Value[] =>
  values.map((value) => {
    if (value === undefined) return null;
    if (typeof value === 'string') return value.replace(/\p{Surrogate}/gu, '');
    if (typeof value === 'boolean') return Number(value);
    if (value instanceof Date) return value.toISOString();
    if (value !== null && typeof value === 'object') throw new TypeError('The database takes numbers and texts only');
    return value;
  });

/** Column names come from our own records; one with anything but letters, digits and `_` is a programming error. */
const identifier = (name: string) => {
  if (!/^\w+$/.test(name)) throw new Error(`not a column name: ${name}`);
  return `"${name}"`;
};
