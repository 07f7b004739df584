import { inject, Injector } from '@angular/core';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelperLite } from '@app/core/ui/util-helper-lite';
import { inTurn } from '@app/device/in-turn';
import { CallFailure, claim, isUnanswered } from './calls';
import { refused } from './command';
import { Deeds, isRecent, type Open, type Tried } from './deeds';
import { type Trace, traceOf } from './trace';

type Rules<What, Reply, Before, Kept> = {
  send: (what: What) => Promise<Reply>;
  /** What is there before the first try: only something new can be the deed. */
  before?: () => Promise<Before>;
  /** Looks for the deed itself after its reply got lost: what the reply would have brought, or nothing if it wasn't done. */
  find: (what: Kept, before: Trace<Before>) => Promise<Reply | undefined>;
  /** What a reply brings when it counts. Without it, it is as good as lost, and so is an empty one. */
  brings?: keyof Reply;
  /**
   * An earlier try has arrived, and the person wants something else by now. Answers what counts instead of it, nothing once they
   * were told, or true if it goes out too, as it does without this.
   */
  follow?: (earlier: Arrived<Kept, Reply>, what: What) => Outcome<Reply> | Promise<Outcome<Reply>>;
  /** What stays on the phone of a try until its answer comes: its numbers, and of each text a print, unless something else is said here. */
  keep?: (what: What) => Kept;
} & (
  | {
      /** What costs money or can't be repeated stays open until it is settled: says how it ended after a restart. */
      settled?: (what: Kept, made: Reply | undefined) => unknown;
      about?: never;
    }
  | {
      /** Tells things apart of which each has a deed of its own. */
      about: (what: What) => number;
      settled?: never;
    }
);

/** What has arrived without a word, what its reply would have brought, and whether the person still stands where they tried it. */
type Arrived<Kept, Reply> = { what: Kept; made: Reply; isHere: boolean };

type Outcome<Reply> = Reply | boolean | void;

type Try<Kept, Before> = Tried & { what: Kept; before: Trace<Before> };
type Tries<Kept, Before> = readonly Open<Try<Kept, Before>>[];

/** How long one deed waits for another: two commands that nobody answers. */
const patience = 30_000;

/**
 * Something that a person does and that has to count once: a gift, a comment, a story, a vote, an order. Whoever tries
 * again after a lost reply has done it once, also after a restart or in another tab.
 *
 *     private readonly giving = new Deed<Gift, BalanceReply, string[]>('gift', { send, before, find, follow, settled });
 *     …
 *     const reply = await this.giving.do({ to, spamt, msg });
 *
 * It completes with the reply, with that of an earlier try that had arrived, or with nothing when the person was told about
 * an earlier one instead. It fails as its command does. As long as nobody can say whether an earlier try has arrived,
 * nothing is sent.
 *
 * Each try is kept on the phone before it leaves, and forgotten with its answer. So one that is still there was never
 * answered, and is looked for at the back end before anything else is sent. The same again is the same try as long as the
 * person stands where they made it, and for a while after that. Anything else is another deed.
 */
export class Deed<What, Reply, Before = undefined, Kept = Trace<What>> {
  private readonly deeds = inject(Deeds);
  private readonly datahelper = inject(DatahelperProvider);
  private readonly injector = inject(Injector);
  private ahead?: Promise<Before | undefined>;
  /** The tries that were made where the person still stands, and whether their words are known. */
  private readonly here = new Map<string, boolean>();

  /** `name` tells it from other deeds of the same person. That of an editor has the name under which its words are kept. */
  constructor(private readonly name: string, private readonly rules: Rules<What, Reply, Before, Kept>) {}

  /** The person begins to write or to choose: looks ahead, so that the deed itself leaves at once. */
  prepare() {
    this.here.clear();
    this.ahead = this.rules.before?.().catch((failure) => claim(failure, 'nobody'));
  }

  do(what: What): Promise<Reply | undefined> {
    const about = this.rules.about?.(what);
    // Another one may settle what is open now while this one waits for its turn.
    const atTap = this.open(this.deeds.placeOf(this.name, about));
    return this.alone(about, async (place) => this.doIn(place, what, await atTap), () => this.tellNetwork());
  }

  /** Settles what this person has left open before a restart. */
  settle() {
    return this.alone(undefined, async (place) => {
      const left = (await this.open(place)).filter(({ hasEnded }) => hasEnded);
      for (const { key, what, made } of await this.look(left)) {
        await this.deeds.forget(key);
        this.rules.settled?.(what, made);
      }
    });
  }

  /** Whether a try that was never answered has arrived: what it was, and what its reply would have brought. */
  arrived(about?: number, isIt: (what: Kept) => boolean = () => true) {
    return this.alone(about, async (place) => {
      const tries = (await this.open(place)).filter(({ what }) => isIt(what));
      const earlier = (await this.look(tries)).findLast(hasArrived);
      return earlier && this.end(earlier.key, earlier);
    });
  }

  private async doIn(place: string, what: What, atTap: Tries<Kept, Before>): Promise<Reply | undefined> {
    const acctid = this.datahelper.getMyAcctId();
    const { before, send, settled, follow } = this.rules;
    const open = new Map([...atTap, ...(await this.open(place))].map((one) => [one.key, one]));
    const tries = await this.look([...open.values()]);
    const kept = this.kept(what);
    const same = tries.find((one) => isEqual(one.what, kept) && (this.here.get(one.key) ?? isRecent(one)));
    if (same?.made) return this.end(same.key, same.made);
    const earlier = tries.findLast(hasArrived);
    if (earlier && follow) {
      // If a change gets lost, nobody knows what it says.
      if (earlier.isHere) this.here.set(earlier.key, false);
      const instead = await follow(earlier, what);
      if (!instead) return this.end(earlier.key, undefined);
      if (instead !== true) return isRefused(instead) ? instead : this.end(earlier.key, this.heard(instead));
    }

    const known = same?.before ?? (traceOf((await this.ahead) ?? (await before?.())) as Trace<Before>);
    this.ahead = undefined;
    this.check(acctid);
    const key = this.deeds.newKey(place);
    this.here.set(key, true);
    await this.deeds.keep<Try<Kept, Before>>(key, { what: kept, before: known, since: Date.now(), lasts: !!settled });
    for (const one of tries) await this.deeds.forget(one.key);
    return this.carry(key, () => send(what), () => this.rules.find(kept, known));
  }

  /** Whatever looks for a try or makes one waits for the other, in this tab and in others. One that waits `tooLong` never begins. */
  private async alone<T>(about: number | undefined, work: (place: string) => Promise<T>, tooLong?: () => unknown): Promise<T> {
    const acctid = this.datahelper.getMyAcctId();
    const place = this.deeds.placeOf(this.name, about);
    let began = false;
    const begin = () => {
      began = true;
      this.check(acctid);
      return work(place);
    };
    try {
      return await inTurn(place, patience, begin);
    } catch (failure) {
      if (began) throw failure;
      tooLong?.();
      throw new CallFailure('refused');
    }
  }

  /** What was tried and never answered. */
  private open(place: string) {
    return this.deeds.open<Try<Kept, Before>>(place);
  }

  /** The same with what has come of it. */
  private async look(open: Tries<Kept, Before>) {
    const acctid = this.datahelper.getMyAcctId();
    const tries: (Tries<Kept, Before>[number] & { isHere: boolean; made?: Reply })[] = [];
    for (const one of open) tries.push({ ...one, isHere: this.here.has(one.key), made: await this.rules.find(one.what, one.before) });
    this.check(acctid);
    return tries;
  }

  /** What is refused is forgotten too. */
  private async carry(key: string, send: () => Promise<Reply>, find: () => Promise<Reply | undefined>) {
    const answer = await send().catch(async (failure) => {
      if (!isUnanswered(failure)) await this.deeds.forget(key);
      throw failure;
    });
    return this.end(key, this.heard(this.isWhole(answer) ? answer : await find()));
  }

  private heard(reply?: Reply) {
    if (this.isWhole(reply)) return reply;
    this.tellNetwork();
    throw new CallFailure('unreadable');
  }

  private isWhole(reply?: Reply): reply is Reply {
    const { brings } = this.rules;
    return !!reply && Object.keys(reply).length > 0 && (isRefused(reply) || !brings || reply[brings] !== undefined);
  }

  private async end<T>(key: string, reply: T) {
    await this.deeds.forget(key);
    return reply;
  }

  private kept(what: What) {
    return this.rules.keep ? this.rules.keep(what) : (traceOf(what) as Kept);
  }

  private tellNetwork() {
    this.injector.get(UtilHelperLite).presentToast('NETWORK_FAIL', 'middle');
  }

  /** Nothing is done in the name of whoever has signed in meanwhile. */
  private check(acctid: number) {
    if (acctid !== this.datahelper.getMyAcctId()) throw new CallFailure('left');
  }
}

/** What has several steps answers with something of its own, which has no `result`. */
const isRefused = (reply: unknown) => refused(reply as { result?: number });

const hasArrived = <T extends { made?: unknown }>(one: T): one is T & Required<Pick<T, 'made'>> => !!one.made;

const isEqual = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);
