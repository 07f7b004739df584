import { computed, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { LoadChain } from '@app/common/lists/load-chain';
import { Timers } from '@app/common/page/timers';
import { challengeDetails, periodOf, periods, stages } from '@app/common/records/challenges';
import { Entries } from '@app/common/records/entries';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { Challenge } from '@app/core/challenge';
import type { Challenger } from '@app/core/param/records/challenges';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { ChallengerLists, hasEntered } from '../challengers/challenger-lists';
import { Countdown } from './countdown';

const unavailable = 366;
/** The back end's clock may be a little behind this phone's. */
const tolerance = 2000;

/** How a survival challenge goes: what it tells about itself, who takes part in its round, and when its next stage begins. */
@Injectable()
export class SurvivalCourse {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly lists = inject(ChallengerLists);
  private readonly timers = new Timers();
  private patience = tolerance;

  readonly challenge = signal({ idx: 0 } as Challenge);
  /** Those of the current round; nothing until they have come. */
  readonly challengers = signal<readonly Challenger[] | undefined>(undefined);
  readonly entered = computed(() => this.challengers()?.filter(hasEntered).length);
  readonly round = computed(() => this.challenge().tround || 1);
  readonly runs = computed(() => !this.challenge().timeflg);
  readonly countdown = new Countdown();
  readonly gone = signal(false);

  readonly chain = new LoadChain({
    details: () => this.challInf(),
    challengers: async () => this.challengers.set(await this.lists.of(this.challenge().idx, this.round())),
  });

  constructor() {
    const { added, deleted } = inject(Entries);
    added.pipe(takeUntilDestroyed()).subscribe(({ clgidx }) => clgidx === this.challenge().idx && this.changeEntries(1));
    deleted.pipe(takeUntilDestroyed()).subscribe((idx) => this.takesPart(idx) && this.changeEntries(-1));
  }

  begin(challenge: Challenge) {
    this.challenge.set(challenge);
    this.learn(periodOf(challenge, this.datahelperProvider));
    this.countDown();
    void this.chain.start();
  }

  private takesPart(entry: number) {
    return this.challengers()?.some(({ postid }) => Number(postid) === entry);
  }

  /** An own entry has come or gone, on whatever page. In the first round that changes how many take part. */
  private changeEntries(by: 1 | -1) {
    if (this.round() === 1) this.learn({ cnt: Math.max(0, this.challenge().cnt + by) });
    void this.chain.start();
  }

  private async challInf() {
    this.timers.clear();
    const reply = await this.httpSendProvider.send_challenge_info(this.datahelperProvider.getMyAcctId(), this.challenge().idx);
    if (reply.result === unavailable) {
      this.gone.set(true);
      // The page goes, so nothing may follow here.
      return new Promise<never>(() => undefined);
    }
    const round = this.round();
    this.learn({ ...challengeDetails(reply), ...periodOf(this.challenge(), this.datahelperProvider) } as Partial<Challenge>);
    if (this.round() !== round) this.challengers.set(undefined);
    this.countDown();
  }

  /** To the start, or to the end of a stage. */
  private countDown() {
    const { timeflg, tstate, tournament, startdate } = this.challenge();
    const ends: Record<number, string | undefined> = {
      [stages.uploading]: tournament?.uploaddate,
      [stages.voting]: tournament?.rounddate,
      [stages.counting]: tournament?.rankdate,
    };
    const end = timeflg === periods.ahead ? startdate : timeflg === periods.over ? undefined : ends[tstate];
    if (!end) return this.countdown.stop();
    this.countdown.to(end, () => this.askSoon());
    if (this.datahelperProvider.getRemainTimes(end, 'second') > 0) this.patience = tolerance;
    else this.askSoon();
  }

  /** Then comes the next stage. A back end whose clock is behind this phone's may still tell of the old one, and gets more time. */
  private askSoon() {
    this.learn(periodOf(this.challenge(), this.datahelperProvider));
    this.timers.after(this.patience, () => void this.chain.start());
    this.patience *= 2;
  }

  /** Lists that show the challenge learn it too. */
  private learn(news: Partial<Challenge>) {
    const { getChallList, setChallList } = this.datahelperProvider;
    const { idx } = this.challenge();
    this.challenge.update((known) => ({ ...known, ...news }));
    setChallList(getChallList().map((one) => (one.idx === idx ? { ...one, ...news } : one)));
  }
}
