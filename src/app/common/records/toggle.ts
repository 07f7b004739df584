import type { Signal } from '@angular/core';
import { refused, type Reply } from '@app/core/api/command';
import { after } from '@app/core/api/turns';
import type { Live } from '@app/core/live';

/** How a record says that this person has turned something on: the field, its two values, and the field that counts all people. */
export type Mark<F extends string> = { flag: F; on: number; off: number; count?: F };

export const liked = { flag: 'likeflg', on: 1, off: 0, count: 'like' } as const;
export const fan = { flag: 'usrscrapflg', on: 2, off: 1 } as const;
export const scrapped = { flag: 'scrapflg', on: 2, off: 1, count: 'scrapcnt' } as const;

/** What the back end knows, while taps are on their way to it. The next one leaves when the last has its answer. */
type Turning = { mark: Mark<string>; known: boolean; isSure: boolean; taps: number; last: Promise<Reply | undefined> };
const underWay = new WeakMap<Signal<object>, Map<string, Turning>>();

/**
 * Turns a mark of a record over at once and tells the back end. Who does it is said in `form`, made at the tap:
 *
 *     const reply = await toggle(story, liked, (on) => this.httpSendProvider.send_post_like({ ...form, type: on ? 1 : 2 }));
 *
 * Completes with the reply, or with nothing: a later tap has taken its place, or none came, and the channel has said why.
 * What is refused turns back.
 */
export const toggle = <T extends object>(
  record: Live<T>,
  mark: Mark<keyof T & string>,
  send: (on: boolean) => Promise<Reply>,
): Promise<Reply | undefined> => {
  const on = !isOn(record(), mark);
  const turning = turningOf(record, mark);
  const tap = ++turning.taps;
  turn(record, mark, on);
  const tell = async (earlier?: Promise<unknown>) => {
    const isLast = () => tap === turning.taps;
    try {
      if (earlier) await after(earlier);
      if (!isLast() || (on === turning.known && turning.isSure)) return undefined;
      const reply = await send(on);
      if (!refused(reply)) turning.known = on;
      return reply;
    } catch {
      // It may have arrived all the same.
      turning.isSure = false;
      return undefined;
    } finally {
      if (isLast()) {
        turn(record, mark, turning.known);
        underWay.get(record)?.delete(mark.flag);
      }
    }
  };
  return (turning.last = tell(tap > 1 ? turning.last : undefined));
};

/** The fields of a record that the person has changed and the back end doesn't know yet: they outlast what it says. */
export const stillTurning = <T extends object>(record: Live<T>): Partial<T> => {
  const marks = [...(underWay.get(record)?.values() ?? [])].map(({ mark }) => mark as Mark<keyof T & string>);
  const fields = marks.flatMap(({ flag, count }) => (count ? [flag, count] : [flag]));
  return Object.fromEntries(fields.map((field) => [field, record()[field]])) as Partial<T>;
};

const isOn = <T>(record: T, { flag, on }: Mark<keyof T & string>) => Number(record[flag]) === on;

const turn = <T extends object>(record: Live<T>, mark: Mark<keyof T & string>, to: boolean) => {
  const { flag, on, off, count } = mark;
  if (isOn(record(), mark) === to) return;
  record.update((now) => ({
    ...now,
    [flag]: to ? on : off,
    ...(count && { [count]: Math.max(0, (Number(now[count]) || 0) + (to ? 1 : -1)) }),
  }));
};

const turningOf = <T extends object>(record: Live<T>, mark: Mark<keyof T & string>): Turning => {
  const marks = underWay.get(record) ?? new Map<string, Turning>();
  const turning = marks.get(mark.flag) ?? { mark, known: isOn(record(), mark), isSure: true, taps: 0, last: Promise.resolve(undefined) };
  underWay.set(record, marks.set(mark.flag, turning));
  return turning;
};
