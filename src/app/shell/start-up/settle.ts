import { effect, inject, Injector, type Type, untracked } from '@angular/core';
import { claim } from '@app/core/api/calls';
import { Deeds } from '@app/core/api/deeds';
import { quiet } from '@app/core/api/turns';
import { ParamProvider } from '@app/core/param/param';
import { DatahelperProvider } from '@app/core/session/datahelper';

type Settler = { settle: () => Promise<unknown> };

/** Who settles the deeds that outlast the app, by their names. */
const settlers: Record<string, () => Promise<Type<Settler>>> = {
  gift: async () => (await import('@app/common/gifts/gifts')).Gifts,
  apply: async () => (await import('@app/shops/points/item-applications')).ItemApplications,
  vote: async () => (await import('@app/events/elections/votes')).Votes,
  payment: async () => (await import('@app/shops/checkout/payments')).Payments,
};

/** When somebody comes back to the app, what they did before it closed and never heard of again is looked up. */
export const settleDeeds = () => {
  const [param, session, deeds, injector] = [inject(ParamProvider), inject(DatahelperProvider), inject(Deeds), inject(Injector)];
  const settle = async () => {
    await deeds.tidy();
    for (const [name, settler] of Object.entries(settlers)) {
      if (!deeds.isOpen(name)) continue;
      await quiet();
      // Without an answer it stays open until the next time, and keeps none of the others.
      await injector.get(await settler()).settle().catch((failure) => {
        claim(failure, 'nobody');
        console.warn(`The ${name} is still open`, failure);
      });
    }
  };
  effect(() => {
    if (!param.appinit() || !session.getMyAcctId()) return;
    untracked(() => void settle());
  });
};
