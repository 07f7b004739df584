import type { WritableSignal } from '@angular/core';
import { BehaviorSubject, debounceTime, filter, firstValueFrom, merge, switchMap, take, timer } from 'rxjs';

/**
 * Why a command brought no data: it was held back, never reached the back end or got no reply in time, was answered
 * with something unreadable or with a status other than 200, or whoever asked has signed out meanwhile. The person has
 * already been told; a page only ends what it had begun.
 */
export class CallFailure extends Error {
  override readonly name = 'CallFailure';
  /** What the person was told leads on by itself: to a new check of the version, to the login page or out of the app. */
  leadsOn = false;

  constructor(
    readonly kind: 'refused' | 'transport' | 'unreadable' | 'status' | 'left',
    readonly status?: number,
    /** The `data` that came with the status. */
    readonly data?: unknown,
  ) {
    super(`A command failed: ${kind} ${status ?? ''}`.trim());
  }

  /** The back end may have done what it was asked for. */
  get unanswered() {
    return this.kind === 'transport' || this.kind === 'unreadable';
  }
}

const underWay = new BehaviorSubject(0);

/** Counts a command while it waits for its reply. */
export const counted = async <T>(call: Promise<T>): Promise<T> => {
  underWay.next(underWay.value + 1);
  try {
    return await call;
  } finally {
    underWay.next(underWay.value - 1);
  }
};

/** Completes when the work has ended in any way: the moment to free buttons, spinners and pull-to-refresh. */
export const busyWhile = async (work: Promise<unknown>): Promise<void> => {
  await work.catch(unlessShown);
};

/** Runs the work unless it is still running: `oneAtATime(this.sending, () => this.send())`. */
export const oneAtATime = async (busy: WritableSignal<boolean>, work: () => Promise<unknown>): Promise<void> => {
  if (busy()) return;
  busy.set(true);
  await busyWhile(work());
  busy.set(false);
};

let turn: Promise<unknown> = Promise.resolve();

/**
 * Sends a command that nobody waits for (a view count, a read mark, a like) when all others have their replies: the
 * channel refuses a third one under way. They go out one after another, in the order in which they were given.
 */
export const inBackground = <T>(command: () => Promise<T>): Promise<T> => {
  turn = turn.then(() => firstValueFrom(quiet));
  const call = turn.then(command);
  call.catch(() => undefined);
  return call;
};

/** The moment when no command is under way. A page's next command follows its last reply at once. */
export const quiet = underWay.pipe(
  debounceTime(0),
  filter((calls) => calls === 0),
  take(1),
);

/** How long a list lets a slow reply of another page go first. */
const patience = 1000;
let row: Promise<unknown> = Promise.resolve();

/**
 * When a page may load its next list: at once after the wait, with nothing between. The lists of all pages take turns, so
 * that whatever a person taps meanwhile finds room in the channel.
 */
export const listTurn = (): Promise<unknown> => {
  const room = (calls: number) => underWay.pipe(filter((now) => now <= calls));
  row = row.then(() => firstValueFrom(merge(room(0), timer(patience).pipe(switchMap(() => room(1))))));
  return row;
};

const unlessShown = (error: unknown) => {
  if (!(error instanceof CallFailure)) void Promise.reject(error);
};
