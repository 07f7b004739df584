import { inject } from '@angular/core';
import { claim, isUnanswered } from '@app/core/api/calls';
import { refused } from '@app/core/api/command';
import type { BalanceReply } from '@app/core/api/replies';
import type { Trace } from '@app/core/api/trace';
import { inBackground } from '@app/core/api/turns';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { SessionStart } from '../session/session-start';

type Moving<What, Before> = {
  send: (what: What) => Promise<BalanceReply>;
  /** Whether they have moved, after a reply got lost. */
  has: (what: Trace<What>, before: Trace<Before>) => Promise<boolean>;
};

/**
 * What deeds have in common that spend star pieces or bring some. How many there are now comes with the reply, or from the
 * session when that got lost, and every page shows it:
 *
 *     new Deed<Given, BalanceReply, readonly string[]>('gift', { ...movesStarPieces({ send, has }), before, follow, settled })
 */
export const movesStarPieces = <What, Before = undefined>({ send, has }: Moving<What, Before>) => {
  const [session, datahelper] = [inject(SessionStart), inject(DatahelperProvider)];
  return {
    brings: 'myspamt' as const,
    send: async (what: What) => {
      const reply = await send(what);
      if (!reply) return reply;
      // Another phone may have spent what this one still shows.
      if (refused(reply)) void inBackground(() => session.begin());
      else if (reply.myspamt !== undefined) datahelper.setMySP(Number(reply.myspamt));
      return reply;
    },
    find: async (what: Trace<What>, before: Trace<Before>): Promise<BalanceReply | undefined> => {
      if (!(await has(what, before))) return undefined;
      // They have moved, also when nobody says how many are left.
      const now = await session.begin().catch((failure) => claim(failure, 'nobody'));
      return { result: 200, myspamt: now?.spamt ?? datahelper.getMySP() };
    },
  };
};

/**
 * Whether star pieces have moved. `refuse` tells the person that they haven't, by the `result` if there is one; of the network
 * they have heard already.
 */
export const haveMoved = async (moving: Promise<BalanceReply | undefined>, refuse: (result?: number) => unknown) => {
  let result: number | undefined;
  try {
    const reply = await moving;
    if (!reply) return false;
    if (!refused(reply)) return true;
    result = reply.result;
  } catch (failure) {
    if (isUnanswered(failure)) return false;
  }
  await refuse(result);
  return false;
};
