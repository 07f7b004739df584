import { inject, Injector } from '@angular/core';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelperLite } from '@app/core/ui/util-helper-lite';
import { inTurn } from '@app/device/in-turn';
import { CallFailure, claim, isUnanswered } from './calls';
import { refused } from './command';
import { Deeds, type Tried } from './deeds';
import { type Trace, traceOf } from './trace';

type Rules<What, Reply, Before, Kept> = {
  /** One of several steps notes with `learn` what it has learnt on its way: from then on, that is what is looked for. */
  send: (what: What, learn: (more: What) => Promise<void>) => Promise<Reply>;
  /** What is there before the first try: only something new can be the deed. */
  before?: () => Promise<Before>;
  /** Looks for the deed itself after its reply got lost: what the reply would have brought, or nothing if it wasn't done. */
  find: (what: Kept, before: Trace<Before>) => Promise<Reply | undefined>;
  /** What a reply brings when it counts. Without it, it is as good as lost, and so is an empty one. */
  brings?: keyof Reply;
  /** An earlier try has arrived, and the person wants something else by now: changes it into that. */
  change?: (what: What, made: Reply) => Promise<Reply>;
  /** The same for what can't be changed: takes it back, so that the new one can go out. Answers whether it is gone. */
  undo?: (made: Reply) => Promise<boolean>;
  /** The same for what can't be undone either: says what has arrived, and the new one stays unsent. Without any of the three it goes out too. */
  tell?: (earlier: Kept, made: Reply) => unknown;
  /** What stays on the phone of a try until its answer comes: its numbers, and of each text a print, unless something else is said here. */
  keep?: (what: What) => Kept;
  /** The name under which its editor keeps its words: as long as they stand there, they are the ones that were sent. */
  draft?: string;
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

/** What is known of a try that was never answered. `made` is what an earlier one has brought into being, and this one changes. */
type Try<Kept, Before, Reply> = Tried & { what: Kept; before: Trace<Before>; made?: Reply };
/** The same under its key, and what it has brought into being by now. */
type Open<Kept, Before, Reply> = { key: string; tried: Try<Kept, Before, Reply>; made?: Reply };

/** How long one deed waits for another: two commands that nobody answers. */
const patience = 30_000;

/**
 * Something that a person does and that has to count once: a gift, a comment, a story, a vote, an order. Whoever tries
 * again after a lost reply gets what they have chosen last, once, also after a restart or in another tab.
 *
 *     private readonly giving = new Deed<Gift, BalanceReply, string[]>('gift', { send, before, find, tell, settled });
 *     …
 *     const reply = await this.giving.do({ to, spamt, msg });
 *
 * It completes with the reply, with that of an earlier try that had arrived, or with nothing when the person was told about
 * an earlier one instead. It fails as its command does. As long as nobody can say whether an earlier try has arrived,
 * nothing is sent.
 *
 * Each try is kept on the phone before it leaves, and forgotten with its answer. So one that is still there was never
 * answered, and is looked for at the back end before anything else is sent.
 */
export class Deed<What, Reply, Before = undefined, Kept = Trace<What>> {
  private readonly deeds = inject(Deeds);
  private readonly datahelper = inject(DatahelperProvider);
  private readonly injector = inject(Injector);
  private ahead?: Promise<Before | undefined>;

  /** `name` tells it from other deeds of the same person; what was tried under it is settled before the next one. */
  constructor(private readonly name: string, private readonly rules: Rules<What, Reply, Before, Kept>) {}

  /** Looks ahead while the person still writes or chooses, so that the deed itself leaves at once. */
  prepare() {
    this.ahead = this.rules.before?.().catch((failure) => claim(failure, 'nobody'));
  }

  do(what: What): Promise<Reply | undefined> {
    return this.alone(this.rules.about?.(what), (place) => this.doIn(place, what), () => this.tellNetwork());
  }

  /** After a restart: settles what was left open by this person. Answers as its reply would have, if it has arrived. */
  settle(): Promise<Reply | undefined> {
    return this.alone(undefined, async (place) => {
      let reply: Reply | undefined;
      for (const one of await this.look(place)) {
        reply = (await this.end(one, one.made)) ?? reply;
        this.rules.settled?.(one.tried.what, one.made);
      }
      return reply;
    });
  }

  /** Whether a try that was never answered has arrived: what it was, and what its reply would have brought. */
  arrived(about?: number) {
    return this.alone(about, async (place) => {
      const earlier = (await this.look(place)).findLast(({ made }) => made);
      return earlier?.made && { what: earlier.tried.what, made: await this.end(earlier, earlier.made) };
    });
  }

  private async doIn(place: string, what: What): Promise<Reply | undefined> {
    const { change, undo, tell } = this.rules;
    const kept = this.kept(what);
    const tries = await this.look(place);
    const same = tries.find(({ tried }) => !tried.made && isSame(tried.what, kept));
    if (same?.made) return this.end(same, same.made);

    const earlier = tries.findLast(({ made }) => made);
    if (!earlier?.made) return this.sendNew(place, what, tries, same);

    // Something else has arrived, and this is what the person wants by now.
    const { made, tried } = earlier;
    if (change) return this.try({ ...earlier, tried: { ...tried, what: kept, made } }, () => change(what, made), tried);
    const makesWay = undo ? await undo(made) : !tell;
    await this.end(earlier, made);
    if (makesWay) return this.sendNew(place, what, tries, same);
    tell?.(tried.what, made);
    return undefined;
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

  /** What was tried and never answered, with what has come of it. */
  private async look(place: string) {
    const acctid = this.datahelper.getMyAcctId();
    const tries: Open<Kept, Before, Reply>[] = await this.deeds.open<Try<Kept, Before, Reply>>(place);
    for (const one of tries) one.made = one.tried.made ?? (await this.rules.find(one.tried.what, one.tried.before));
    this.check(acctid);
    return tries;
  }

  /** The `same` words that haven't arrived go out again. Other tries that haven't are given up by whoever made them. */
  private async sendNew(place: string, what: What, tries: readonly Open<Kept, Before, Reply>[], same?: Open<Kept, Before, Reply>) {
    const acctid = this.datahelper.getMyAcctId();
    const now = same ? undefined : ((await this.ahead) ?? (await this.rules.before?.()));
    this.ahead = undefined;
    this.check(acctid);
    const { change, undo, tell, draft, settled } = this.rules;
    // Where nothing tells one from another, an earlier one can't be proven any more.
    const isAlike = !change && !undo && !tell;
    for (const { key } of tries) if (key !== same?.key && (isAlike || this.deeds.isOwn(key))) await this.deeds.forget(key);

    const before = same?.tried.before ?? (traceOf(now) as Trace<Before>);
    const tried = { what: this.kept(what), before, since: Date.now(), draft, lasts: !!settled };
    const key = same?.key ?? this.deeds.newKey(place);
    const learn = (more: What) => this.deeds.keep(key, Object.assign(tried, { what: this.kept(more) }));
    return this.try({ key, tried }, () => this.rules.send(what, learn));
  }

  /** What is refused is forgotten. A change of an `earlier` one leaves that as it was. */
  private async try({ key, tried }: Open<Kept, Before, Reply>, send: () => Promise<Reply>, earlier?: Try<Kept, Before, Reply>) {
    const takeBack = () => (earlier ? this.deeds.keep(key, earlier) : this.deeds.forget(key));
    await this.deeds.keep(key, tried);
    const answer = await send().catch(async (failure) => {
      if (!isUnanswered(failure)) await takeBack();
      throw failure;
    });
    const reply = isWhole(answer, this.rules.brings) ? answer : await this.rules.find(tried.what, tried.before);
    if (reply === undefined) {
      this.tellNetwork();
      throw new CallFailure('unreadable');
    }
    await (isRefused(reply) ? takeBack() : this.deeds.forget(key));
    return reply;
  }

  /** It was never answered, but it is known by now how it ended. */
  private async end<T>({ key }: Open<Kept, Before, Reply>, reply: T) {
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

const isWhole = <Reply>(reply: Reply, brings?: keyof Reply) =>
  !!reply && Object.keys(reply).length > 0 && (isRefused(reply) || !brings || reply[brings] !== undefined);

const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);
