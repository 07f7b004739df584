import { signal } from '@angular/core';

/** One remembered value: a getter that templates follow, and a setter that converts what it is given. */
export class Value<T, Given = T> {
  private readonly held;
  readonly get;

  constructor(private readonly first: T, private readonly convert: (given: Given) => T) {
    this.held = signal(first);
    this.get = this.held.asReadonly();
  }

  readonly set = (given: Given) => this.held.set(this.convert(given));
  readonly clear = () => this.held.set(this.first);
}

/** A value that is kept as it is given. */
export const value = <T>(first: T) => new Value<T>(first, (given) => given);
export const number = () => new Value<number, number | string | undefined>(0, (given) => Number(given) || 0);
export const text = () => new Value<string, string | number | null | undefined>('', (given) => String(given ?? ''));
export const list = <T>() => value<readonly T[]>([]);

/** Values that are forgotten together. */
export abstract class Values {
  clear() {
    for (const each of Object.values(this)) (each as Value<unknown>).clear();
  }
}
