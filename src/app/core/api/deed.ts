import { inject, Injectable, Injector } from '@angular/core';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelperLite } from '@app/core/ui/util-helper-lite';
import { Store } from '@app/device/store';
import { CallFailure, isUnanswered } from './calls';
import { refused } from './command';

type Rules<What, Reply, Before> = {
  /** One of several steps notes with `learn` what it has learnt on its way: from then on, that is what is looked for. */
  send: (what: What, learn: (more: What) => Promise<void>) => Promise<Reply>;
  /** What is there before the first try: only something new can be the deed. */
  before?: () => Promise<Before>;
  /** Looks for the deed itself after its reply got lost: what the reply would have brought, or nothing if it wasn't done. */
  find: (what: What, before: Before) => Promise<Reply | undefined>;
  /** What a reply brings when it counts. Without it, it is as good as lost, and so is an empty one. */
  brings?: keyof Reply;
  /** An earlier try has arrived, and the person wants something else by now: changes it into that. */
  change?: (what: What, made: Reply) => Promise<Reply>;
  /** The same for what can't be changed: takes it back, so that the new one can go out. Answers whether it is gone. */
  undo?: (made: Reply) => Promise<boolean>;
  /** The same for what can't be undone either: says what has arrived. The new one stays unsent. */
  tell?: (earlier: What, made: Reply) => unknown;
  /** What costs money or can't be repeated is kept on the phone until it is settled: says how it ended after a restart. */
  settled?: (what: What, made: Reply | undefined) => unknown;
};

/** A try that was never answered. `made` is what an earlier one has brought into being. */
type Try<What, Reply, Before> = { what: What; before: Before; made?: Reply; since: number };

/** Whose deed it is, where its open try is kept, and whether also after a restart. */
type Mine = { acctid: number; place: string; lasts: boolean };

/** Whoever says the same words much later means them again. What costs money has no such limit. */
const sameTry = 10 * 60_000;

/**
 * Something that a person does and that has to count once: a gift, a comment, a story, a vote, an order. Whoever tries
 * again after a lost reply gets what they have chosen last, once.
 *
 *     private readonly giving = new Deed<Gift, BalanceReply, string[]>('gift', { send, before, find, tell, settled });
 *     …
 *     const reply = await this.giving.do({ to, spamt, msg });
 *
 * It completes with the reply, with that of an earlier try that had arrived, or with nothing when the person was told about
 * an earlier one instead. It fails as its command does. As long as nobody can say whether an earlier try has arrived,
 * nothing is sent.
 */
export class Deed<What, Reply, Before = undefined> {
  private readonly deeds = inject(Deeds);
  private readonly datahelper = inject(DatahelperProvider);
  private readonly injector = inject(Injector);
  private ahead?: Promise<Before | undefined>;

  /** `name` tells it from other deeds of the same person; what was tried under it is settled before the next one. */
  constructor(private readonly name: string, private readonly rules: Rules<What, Reply, Before>) {}

  /** Looks ahead while the person still writes or chooses, so that the deed itself leaves at once. */
  prepare() {
    this.ahead = this.rules.before?.().catch(() => undefined);
  }

  /** `about` tells things apart of which each has a deed of its own. */
  async do(what: What, about?: number): Promise<Reply | undefined> {
    const deed = this.mine(about);
    const { earlier, made } = await this.look(deed);
    if (!earlier || !made) return this.sendNew(deed, what);
    if (!earlier.made && isSame(earlier.what, what)) return this.end(deed, made);

    const { change, undo, tell } = this.rules;
    if (change) return this.try(deed, { ...earlier, what, made }, () => change(what, made), earlier);
    if (undo && (await undo(made))) return this.sendNew(deed, what);
    await this.end(deed, made);
    tell?.(earlier.what, made);
    return undefined;
  }

  /** After a restart: settles what was left open by this person. Answers as its reply would have, if it has arrived. */
  async settle(): Promise<Reply | undefined> {
    const deed = this.mine();
    const { earlier, made } = await this.look(deed);
    if (!earlier) return undefined;
    await this.end(deed, made);
    this.rules.settled?.(earlier.what, made);
    return made;
  }

  /** Whether a try that was never answered has arrived: what it was, and what its reply would have brought. */
  async arrived(about?: number) {
    const deed = this.mine(about);
    const { earlier, made } = await this.look(deed);
    return earlier && made && { what: earlier.what, made: await this.end(deed, made) };
  }

  private async look(deed: Mine) {
    const earlier = await this.deeds.get<Try<What, Reply, Before>>(deed);
    const made = earlier && (earlier.made ?? (await this.rules.find(earlier.what, earlier.before)));
    this.check(deed);
    return { earlier, made };
  }

  private async sendNew(deed: Mine, what: What) {
    const before = (await this.ahead) ?? (await this.rules.before?.());
    this.ahead = undefined;
    this.check(deed);
    const open = { what, before: before as Before, since: Date.now() };
    const learn = (more: What) => this.deeds.keep(deed, Object.assign(open, { what: more }));
    return this.try(deed, open, () => this.rules.send(what, learn));
  }

  /** `earlier` has arrived before, and stays as it was when it may not be changed. */
  private async try(deed: Mine, open: Try<What, Reply, Before>, send: () => Promise<Reply>, earlier?: Try<What, Reply, Before>) {
    const refuse = () => (earlier ? this.deeds.keep(deed, earlier) : this.deeds.forget(deed));
    await this.deeds.keep(deed, open);
    const answer = await send().catch(async (failure) => {
      if (!isUnanswered(failure)) await refuse();
      throw failure;
    });
    const reply = isWhole(answer, this.rules.brings) ? answer : await this.rules.find(open.what, open.before);
    if (reply === undefined) {
      this.injector.get(UtilHelperLite).presentToast('NETWORK_FAIL', 'middle');
      throw new CallFailure('unreadable');
    }
    await (isRefused(reply) ? refuse() : this.deeds.forget(deed));
    return reply;
  }

  private async end<T>(deed: Mine, reply: T) {
    await this.deeds.forget(deed);
    return reply;
  }

  private mine(about: number | '' = ''): Mine {
    const acctid = this.datahelper.getMyAcctId();
    return { acctid, place: placeOf(acctid, this.name, about), lasts: !!this.rules.settled };
  }

  /** Nothing is done in the name of whoever has signed in meanwhile. */
  private check({ acctid }: Mine) {
    if (acctid !== this.datahelper.getMyAcctId()) throw new CallFailure('left');
  }
}

/** What was never answered, by whose deed it was: it outlives the page, and what lasts also the app. */
@Injectable({ providedIn: 'root' })
export class Deeds {
  private readonly store = inject(Store);
  private readonly datahelper = inject(DatahelperProvider);
  private readonly open = new Map<string, { since: number }>();

  /** Whether a deed of this person has outlasted the app. */
  isOpen(name: string) {
    return !!this.store.peek(placeOf(this.datahelper.getMyAcctId(), name));
  }

  async get<T extends { since: number }>({ place, lasts }: Mine): Promise<T | undefined> {
    if (lasts) return (await this.store.get<T>(place)) ?? undefined;
    const open = this.open.get(place) as T | undefined;
    return open && Date.now() < open.since + sameTry ? open : undefined;
  }

  async keep({ place, lasts }: Mine, open: { since: number }) {
    if (!lasts) this.open.set(place, open);
    else await this.store.set(place, open).catch((error) => console.warn('An open deed could not be stored', error));
  }

  async forget({ place, lasts }: Mine) {
    if (!lasts) this.open.delete(place);
    else await this.store.remove(place).catch(() => undefined);
  }
}

const placeOf = (acctid: number, name: string, about: number | '' = '') => `deed ${acctid} ${name} ${about}`.trim();

/** What has several steps answers with something of its own, which has no `result`. */
const isRefused = (reply: unknown) => refused(reply as { result?: number });

const isWhole = <Reply>(reply: Reply, brings?: keyof Reply) =>
  !!reply && Object.keys(reply).length > 0 && (isRefused(reply) || !brings || reply[brings] !== undefined);

const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);
