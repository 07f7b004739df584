import type { WritableSignal } from '@angular/core';

/**
 * Why a command brought no data: it was held back or a list was refused, it never reached the back end or got no reply in
 * time, was answered with something unreadable or with a status other than 200, or whoever asked has signed out meanwhile.
 * The channel tells the person; a page only ends what it had begun, or claims the failure.
 */
export class CallFailure extends Error {
  override readonly name = 'CallFailure';
  /** What the person was told leads on by itself: to a new check of the version, to the login page or out of the app. */
  leadsOn = false;
  /** Who tells the person. */
  teller: 'channel' | 'page' | 'nobody' = 'channel';
  /** The page whose list it was, when another one may lie above it: no form and no sign-in has failed there. */
  page?: string;
  /** The back end has refused nothing, and may have done what it was asked for. */
  unanswered: boolean;

  constructor(
    readonly kind: 'held' | 'refused' | 'transport' | 'unreadable' | 'status' | 'left',
    readonly status?: number,
    /** The `data` that came with the status. */
    readonly data?: unknown,
  ) {
    super(`A command failed: ${kind} ${status ?? ''}`.trim());
    this.unanswered = kind !== 'refused' && status === undefined;
  }
}

/** Nobody knows whether it was done: the person hears of the network, not of a refusal. */
export const isUnanswered = (failure: unknown) => failure instanceof CallFailure && failure.unanswered;

/**
 * Takes a failure over from the channel, which tells the person a task later. Whoever catches it at once can say in a better
 * place that nothing came; what a status means stays the channel's word. Of what nobody waits for, nobody needs to hear.
 */
export const claim = (failure: unknown, teller: 'page' | 'nobody' = 'page'): undefined => {
  if (failure instanceof CallFailure) failure.teller = teller;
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

const unlessShown = (error: unknown) => {
  if (!(error instanceof CallFailure)) void Promise.reject(error);
};
