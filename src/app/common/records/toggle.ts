import type { Signal } from '@angular/core';
import { inBackground } from '@app/core/api/calls';
import type { Reply } from '@app/core/api/command';
import type { Live } from '@app/core/live';

/** How a record says that this person has turned something on: the field, its two values, and the field that counts all people. */
export type Mark<F extends string> = { flag: F; on: number; off: number; count?: F };

export const liked = { flag: 'likeflg', on: 1, off: 0, count: 'like' } as const;
export const fan = { flag: 'usrscrapflg', on: 2, off: 1 } as const;
export const scrapped = { flag: 'scrapflg', on: 2, off: 1, count: 'scrapcnt' } as const;

/** What the back end knows, while taps are on their way to it. */
type Turning = { mark: Mark<string>; known: boolean; waiting: number };
const underWay = new WeakMap<Signal<object>, Map<string, Turning>>();

/**
 * Turns a mark of a record over at once and tells the back end as soon as nothing else is on its way:
 *
 *     const result = await toggle(story, liked, (on) => this.httpSendProvider.send_post_like({ …, type: on ? 1 : 2 }));
 *
 * Completes with the reply's `result`, which is 200 when it counts, or with nothing when none came; the channel has then
 * said why. What doesn't count turns back, on this record only, unless the person has tapped again meanwhile.
 */
export const toggle = async <T extends object>(
  record: Live<T>,
  mark: Mark<keyof T & string>,
  send: (on: boolean) => Promise<Reply>,
): Promise<number | undefined> => {
  const on = !isOn(record(), mark);
  const turning = turningOf(record, mark);
  turning.waiting++;
  turn(record, mark, on);
  try {
    const { result = 200 } = await inBackground(() => send(on));
    if (result === 200) turning.known = on;
    return result;
  } catch {
    return undefined;
  } finally {
    turning.waiting--;
    if (!turning.waiting) {
      turn(record, mark, turning.known);
      underWay.get(record)?.delete(mark.flag);
    }
  }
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
  const turning = marks.get(mark.flag) ?? { mark, known: isOn(record(), mark), waiting: 0 };
  underWay.set(record, marks.set(mark.flag, turning));
  return turning;
};
