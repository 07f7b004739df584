import { CallFailure } from './calls';
import type { Fields, FieldType } from './fields';
import { wholeRows, withoutNulls } from './gaps';
import type { Layout } from './layout';

/** The outcome that most commands answer: `result` 200 is success, other numbers say what was refused. */
export type Reply<T = Record<string, unknown>> = { result?: number } & T;
/** A reply without a `result` counts as done. */
export const refused = ({ result = 200 }: { result?: number }) => result !== 200;
/** The same for what has to be certain: a reply that says nothing proves nothing. */
export const isDone = (reply?: { result?: number }) => reply?.result === 200;
export type Lists<R> = { result?: number; lists: R[] };

type Values<K extends readonly string[]> = { [P in keyof K]: FieldType<K[P]> };

/** A command's number, its fields in the order in which they travel, and the order in which its method takes them. */
export class Command<P extends readonly unknown[], T> {
  /** The type of the reply's `data`; it exists for the compiler only. */
  declare readonly reply: T;

  constructor(
    readonly cmd: number,
    private readonly keys: readonly string[],
    private readonly order: readonly string[] = keys,
    private readonly layout?: Layout<string>,
    /** The refusals that callers look at themselves. Not given, it is all of them. */
    private readonly known: readonly number[] | undefined = layout && [],
    /** What it means when no data come, where that means something. */
    private readonly nothing?: unknown,
  ) {}

  /** States the type of the reply's `data`. */
  returns<R>() {
    return this as unknown as Command<P, R>;
  }

  /** States that the reply has `lists` of this layout: rows on their way, records for who asks and who answers. */
  lists<K extends string>(layout: Layout<K>) {
    return new Command<P, Lists<Fields<K>>>(this.cmd, this.keys, this.order, layout);
  }

  /** The same for a reply that is the bare array. */
  rows<K extends string>(layout: Layout<K>) {
    return new Command<P, Fields<K>[]>(this.cmd, this.keys, this.order, layout, undefined, []);
  }

  /** For the few commands whose method takes its values in another order than they travel. */
  taking<const K extends readonly string[]>(...order: K) {
    return new Command<Values<K>, T>(this.cmd, this.keys, order, this.layout);
  }

  /**
   * Callers look at these refusals themselves; any other one is a failure, as a refused list always is. For a record without
   * which its page can't go on.
   */
  knowing(...refusals: number[]) {
    return new Command<P, T>(this.cmd, this.keys, this.order, this.layout, refusals);
  }

  /** An empty answer is one too: there is nothing to say. */
  orNothing() {
    return new Command<P, T>(this.cmd, this.keys, this.order, this.layout, this.known, {});
  }

  data(values: P): Record<string, unknown> {
    return Object.fromEntries(this.keys.map((key) => [key, sent(key, values[this.order.indexOf(key)])]));
  }

  /** The reply's `data` without its gaps. Fails when there is nothing to go on with. */
  read(data: unknown): T {
    const { layout, known } = this;
    if (saysNothing(data)) {
      // Something else than rows isn't an empty list.
      if (!this.nothing || (layout && data)) throw new CallFailure('unreadable');
      return this.nothing as T;
    }
    const { result = 200 } = data as Reply;
    if (refused({ result }) && known && !known.includes(result)) throw new CallFailure('refused');
    if (!layout) return withoutNulls(data) as T;
    const records = (rows: readonly unknown[][] | null) => layout.fromJson(wholeRows(rows, layout.columns)).lists;
    if (Array.isArray(data)) return records(data) as T;
    const { lists, ...others } = data as Lists<unknown[]>;
    return { ...(withoutNulls(others) as T), lists: records(lists) };
  }

  /** The other way round, for the local service: what it answers, as it travels. */
  write(answer: object | { lists: readonly object[] }): object {
    const { layout } = this;
    if (!layout) return answer;
    if (Array.isArray(answer)) return layout.toRows(answer);
    return 'lists' in answer ? { ...answer, lists: layout.toRows(answer.lists) } : answer;
  }
}

/** An empty answer is none: nobody knows whether it was done. */
const saysNothing = (data: unknown) => !Array.isArray(data) && !Object.keys(data ?? {}).length;

type Optional<K> = K extends `${infer N}?` ? N : never;
type FormOf<K extends string> = Fields<Exclude<K, `${string}?`>> & Partial<Fields<Optional<K>>>;

/** A command that carries one record as its caller built it. */
export class FormCommand<F extends object, T> extends Command<[form: F], T> {
  override returns<R>() {
    return this as unknown as FormCommand<F, R>;
  }

  override data([form]: [form: F]) {
    return form as Record<string, unknown>;
  }
}

export const command = <const K extends readonly string[]>(cmd: number, ...keys: K) =>
  new Command<Values<K>, Reply>(cmd, keys);

/** A command that carries a form of these fields; one that ends with "?" may be left out. */
export const form = <const K extends string>(cmd: number, ..._fields: K[]) => new FormCommand<FormOf<K>, Reply>(cmd, []);

/** The same for a form that carries only what was changed, or nothing. */
export const changes = <const K extends string>(cmd: number, ..._fields: K[]) =>
  new FormCommand<Partial<Fields<K>>, Reply>(cmd, []);

/** A name made of digits must still travel as text. */
const sent = (key: string, value: unknown) => (key === 'nicknm' ? String(value) : value);
