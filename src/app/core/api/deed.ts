import { inject, Injector } from '@angular/core';
import { UtilHelperLite } from '@app/core/ui/util-helper-lite';
import { CallFailure, claim, isUnanswered } from './calls';
import { refused } from './command';
import { Deeds, type Open } from './deeds';
import { type Trace, traceOf } from './trace';

type Rules<What, Reply, Before, Kept> = {
  send: (what: What) => Promise<Reply>;
  /** What is there before the first try: only something new can be the deed. */
  before?: () => Promise<Before>;
  /** Looks for the deed itself after its reply got lost: what the reply would have brought, or nothing if it wasn't done. */
  find: (what: Kept, before: Trace<Before>) => Promise<Reply | undefined>;
  /** What a reply brings when it counts. Without it, it is as good as lost. */
  brings?: keyof Reply;
  /**
   * An earlier try has arrived, and the person wants something else by now. Answers what counts instead of it, nothing once they
   * were told, or true if it goes out too, as it does without this.
   */
  follow?: (earlier: Arrived<Kept, Reply>, what: What) => Outcome<Reply> | Promise<Outcome<Reply>>;
  /** What stays on the phone of a try until its answer comes: its numbers, and of each text a print, unless something else is said here. */
  keep?: (what: What) => Kept;
  /** When the draft of it was last touched. Sent again as it stands, it is the same, however late. */
  draft?: () => number | undefined;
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

/** `corrected` is the draft that was sent in its place since then. */
type Try<Kept, Before> = { what: Kept; before: Trace<Before>; draft?: number; corrected?: number };
/** A try that was never answered, with what has come of it. */
type Looked<Kept, Before, Reply> = Open<Try<Kept, Before>> & { isHere: boolean; made?: Reply };

/** How long the same words are the same try, wherever the person has been meanwhile. Much later they mean it again. */
const aWhile = 10 * 60_000;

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
 * answered, and is looked for at the back end before anything else is sent:
 *
 *     it has …      the same again                  something else
 *     arrived       is that one: nothing is sent    `follow` says what counts; without it both do
 *     got lost      leaves once more                leaves in its place
 *
 * The same again is the same try as long as the person stands where they made it, and for a while after that.
 */
export class Deed<What, Reply, Before = undefined, Kept = Trace<What>> {
  private readonly deeds = inject(Deeds);
  private readonly injector = inject(Injector);
  /** What is there before the first try, as `prepare` has found it. */
  private ahead?: Promise<Before | undefined>;
  /** The tries that were made where the person still stands. */
  private readonly here = new Set<string>();
  /** What has arrived and is being corrected. If the correction gets lost, nobody knows what is there. */
  private correcting?: { key: string; made: Reply };

  /** `name` tells it from other deeds of the same person. */
  constructor(private readonly name: string, private readonly rules: Rules<What, Reply, Before, Kept>) {}

  /** The person begins to write or to choose: looks ahead, so that the deed itself leaves at once. */
  prepare() {
    this.here.clear();
    this.ahead = this.rules.before?.().catch((failure) => claim(failure, 'nobody'));
  }

  async do(what: What): Promise<Reply | undefined> {
    const place = this.deeds.placeOf(this.name, this.rules.about?.(what));
    // The start may settle what an ended run has left while this one waits for its turn.
    const left = await this.left(place);
    const work = async () => {
      const open = new Map([...left, ...(await this.open(place))].map((one) => [one.key, one]));
      return this.doIn(place, what, await this.look([...open.values()]));
    };
    return this.deeds.alone(place, work, () => this.tellNetwork());
  }

  /** Settles what this person has left open before a restart. */
  settle() {
    const place = this.deeds.placeOf(this.name);
    return this.deeds.alone(place, async () => {
      for (const { key, what, made } of await this.look(await this.left(place))) {
        await this.deeds.forget(key);
        this.rules.settled?.(what, made);
      }
    });
  }

  /** A try that was never answered, if it has arrived. Nothing is asked when there is none. It stays open until its `end`. */
  arrived(isIt: (one: Try<Kept, Before>) => boolean, about?: number) {
    const place = this.deeds.placeOf(this.name, about);
    return this.deeds.alone(place, async () => (await this.look((await this.open(place)).filter(isIt))).findLast(hasArrived));
  }

  /** The person knows by now what has come of it. */
  async end({ key, made }: { key: string; made: Reply }): Promise<Reply> {
    await this.deeds.forget(key);
    return made;
  }

  private async doIn(place: string, what: What, tries: readonly Looked<Kept, Before, Reply>[]): Promise<Reply | undefined> {
    const { before, keep, draft, settled } = this.rules;
    const kept = keep ? keep(what) : (traceOf(what) as Kept);
    const same = tries.find((one) => this.isSame(one, kept));
    if (same && hasArrived(same)) return this.end(same);
    const earlier = tries.findLast(hasArrived);
    const instead = !earlier || (await this.follow(earlier, what));
    if (instead !== true) return instead;

    const known = same?.before ?? (traceOf((await this.ahead) ?? (await before?.())) as Trace<Before>);
    this.ahead = undefined;
    const one = { what: kept, before: known, draft: draft?.(), lasts: !!settled };
    const key = await this.deeds.begin<Try<Kept, Before>>(place, one);
    this.here.add(key);
    for (const { key } of tries) await this.deeds.forget(key);
    return this.end({ key, made: await this.send(key, what, one) });
  }

  /** Completes with what counts. A reply that brings too little is looked up. */
  private async send(key: string, what: What, { what: kept, before }: Try<Kept, Before>): Promise<Reply> {
    const { send, brings } = this.rules;
    const reply = await send(what).catch(async (failure) => {
      if (!isUnanswered(failure)) await this.deeds.forget(key);
      throw failure;
    });
    const isWhole = !brings || isRefused(reply) || reply[brings] !== undefined;
    const made = isWhole ? reply : await this.find(kept, before);
    if (made) return made;
    this.tellNetwork();
    throw new CallFailure('unreadable');
  }

  /** What counts instead of a new one: nothing once the person was told, or true if that goes out too. */
  private async follow(earlier: Arrived<Kept, Reply> & { key: string }, what: What): Promise<Reply | true | undefined> {
    const { key, made, isHere } = earlier;
    if (isHere) {
      this.correcting = { key, made };
      await this.deeds.note(key, { corrected: this.rules.draft?.() });
    }
    const instead = this.rules.follow ? await this.rules.follow(earlier, what) : true;
    this.correcting = undefined;
    if (!instead) return void (await this.deeds.forget(key));
    return instead === true || isRefused(instead) ? instead : this.end({ key, made: instead });
  }

  private open(place: string) {
    return this.deeds.open<Try<Kept, Before>>(place);
  }

  /** What a run of the app has left that is over. */
  private async left(place: string) {
    return (await this.open(place)).filter(({ hasEnded }) => hasEnded);
  }

  private async look(tries: readonly Open<Try<Kept, Before>>[]) {
    const looked: Looked<Kept, Before, Reply>[] = [];
    for (const one of tries) {
      const made = one.key === this.correcting?.key ? this.correcting.made : await this.find(one.what, one.before);
      // Whoever comes back to the draft that was to correct it, and hasn't touched that, goes on there.
      const isHere = this.here.has(one.key) || (!!one.corrected && one.corrected === this.rules.draft?.());
      looked.push({ ...one, isHere, made });
    }
    return looked;
  }

  /** A back end that refuses to say whether it has arrived hasn't refused the deed itself. */
  private find(what: Kept, before: Trace<Before>) {
    return this.rules.find(what, before).catch((failure) => {
      if (failure instanceof CallFailure) failure.unanswered = true;
      throw failure;
    });
  }

  private isSame({ key, what, since, draft, isHere }: Looked<Kept, Before, Reply>, now: Kept) {
    if (key === this.correcting?.key) return false;
    const isRecent = isHere || Date.now() < since + aWhile;
    return (isRecent && JSON.stringify(what) === JSON.stringify(now)) || (!!draft && draft === this.rules.draft?.());
  }

  private tellNetwork() {
    this.injector.get(UtilHelperLite).presentToast('NETWORK_FAIL', 'middle');
  }
}

/** What has several steps answers with something of its own, which has no `result`. */
const isRefused = (reply: unknown) => refused(reply as { result?: number });

const hasArrived = <T extends { made?: unknown }>(one: T): one is T & Required<Pick<T, 'made'>> => !!one.made;
