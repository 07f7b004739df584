import { CallFailure } from './calls';

/** Who sends the same much later means another one. */
const sameTry = 10 * 60_000;

type Earlier = { wasDone: () => Promise<unknown>; until: number };

/**
 * For commands that must not be done twice, or can't be. A send that was never answered may have been done all the same.
 * So before the next one of the same name goes out, the app asks; what was done counts as the reply that got lost.
 *
 *     private readonly gifts = new SendOnce();
 *     …
 *     await this.gifts.send(`to ${acctid}`, () => this.httpSendProvider.send_sponsor(…), () => this.lostReply(…));
 *
 * The last argument finds out what the reply would have brought; nothing means that it wasn't done. As long as nobody can
 * say, nothing is sent.
 */
export class SendOnce {
  private readonly unanswered = new Map<string, Earlier>();

  async send<T>(name: string, command: () => Promise<T>, wasDone: () => Promise<T | undefined>): Promise<T> {
    const earlier = this.unanswered.get(name);
    if (earlier && Date.now() < earlier.until) {
      const reply = await earlier.wasDone();
      if (reply !== undefined) {
        this.unanswered.delete(name);
        return reply as T;
      }
    }
    this.unanswered.delete(name);
    try {
      return await command();
    } catch (failure) {
      if (isUnanswered(failure)) this.unanswered.set(name, { wasDone, until: Date.now() + sameTry });
      throw failure;
    }
  }
}

/** Nobody knows whether it was done: the person hears of the network, not of a refusal. */
export const isUnanswered = (failure: unknown) => failure instanceof CallFailure && failure.unanswered;
