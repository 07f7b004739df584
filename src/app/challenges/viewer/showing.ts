import { computed, effect, inject, Injectable, linkedSignal, signal, untracked } from '@angular/core';
import { Finder } from '@app/common/openers/finder';
import { challengeDetails, survival } from '@app/common/records/challenges';
import { claim } from '@app/core/api/calls';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { ChallengeDetails } from '@app/core/challenge';
import type { Entry } from '@app/core/entry';
import type { Live } from '@app/core/live';
import { ParamProvider } from '@app/core/param/param';
import { type ChallengeOfEntries, type EntryViewer, modes } from '@app/core/param/records/challenges';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import { EntryLists, inTiers, type Arrange } from './entry-lists';
import { type EntryList, Lineup, type Next } from './lineup';
import { isAlone, isWhole, leadsToOthers, leadsToRound, modeIn } from './modes';

/** From an opener's list, so many entries before the chosen one can be reached. */
const behind = 5;

/** The two lists of a challenge, by the names that they are shown under. */
export type ListName = 'Hot_List' | 'New_List';

/** What a viewer shows: an entry, the challenge that it belongs to, and the list that it comes from. The page's parts read it here. */
@Injectable()
export class Showing {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly param = inject(ParamProvider);
  private readonly finder = inject(Finder);
  private readonly lineup = inject(Lineup);
  private readonly lists = inject(EntryLists);

  private readonly opened = signal<ChallengeOfEntries>({ idx: 0 });
  private readonly flg = signal<EntryViewer['flg']>(0);
  private readonly details = signal<Record<number, ChallengeDetails>>({});
  private readonly asked = new Set<number>();
  /** Lists mix entries of several challenges. While the next entry is on its way, the challenge stays. */
  private readonly named = linkedSignal<Live<Entry> | undefined, { idx: number; title?: string }>({
    source: this.lineup.entry,
    computation: (entry, before) =>
      entry ? { idx: Number(entry().clgidx) || 0, title: entry().clgtitle } : (before?.value ?? { idx: 0 }),
    equal: (a, b) => a.idx === b.idx && a.title === b.title,
  });

  readonly entry = this.lineup.entry;
  readonly challenge = computed((): ChallengeOfEntries => {
    const [opened, named] = [this.opened(), this.named()];
    const idx = named.idx || opened.idx;
    const known = this.datahelperProvider.getChallList().find((one) => Number(one.idx) === idx);
    const title = named.title ?? opened.clgtitle;
    return { title, ...known, ...(Number(opened.idx) === idx && opened), ...this.details()[idx], idx };
  });
  private readonly learning = signal(false);
  /** An entry names its challenge in Korean only: others wait for the title that they can read. */
  readonly title = computed(() => {
    const { title, title_en = this.learning() ? '\u00a0' : '' } = this.challenge();
    return this.param.inLanguage(title, title_en);
  });
  readonly mode = computed(() => modeIn(this.flg(), this.challenge()));
  readonly list = signal<ListName>('Hot_List');

  constructor() {
    // What may be done in a survival challenge depends on its stage, which the list of challenges may have missed.
    const asked = computed(() => (Number(this.challenge().clgtype) === survival ? this.challenge().idx : 0));
    effect(() => {
      const idx = asked();
      if (idx) untracked(() => void this.ask(idx));
    });
  }

  /** Begins with what the opener hands over. */
  open({ data, challenge_data, challenge_post_list, index, flg, round = 0, push, newest }: EntryViewer) {
    if (challenge_data) this.opened.set(challenge_data);
    this.flg.set(flg);
    if (!this.datahelperProvider.getChallList().length) void this.learnChallenges();
    if (this.mode() === modes.challenge) return newest ? this.showLatest(undefined, challenge_post_list) : this.showHot(inTiers, challenge_post_list);
    if (this.mode() === modes.vote) return this.walk(challenge_post_list, this.lists.ranking(this.challenge().idx));

    const entry = data as Live<Entry>;
    const list = (!isAlone(flg) && challenge_post_list) || [entry];
    this.lineup.start(this.lists.held(list.slice(Math.max(0, index - behind))), () => {
      if (leadsToOthers(flg)) return this.lists.recommended();
      return leadsToRound(this.mode()) && !push ? this.lists.round(this.challenge().idx, round) : undefined;
    });
    this.lineup.at.set(Math.max(0, this.lineup.entries().indexOf(entry)));
  }

  /** What opens a viewer that begins where this one stands. */
  now(): Partial<EntryViewer> {
    const data = this.entry();
    if (!data) return {};
    const [flg, challenge_data, newest] = [this.flg(), this.opened(), this.list() === 'New_List'];
    if (isWhole(this.mode())) return { flg, challenge_data, newest, data, challenge_post_list: [data] };
    return { flg, challenge_data, data, challenge_post_list: this.lineup.entries(), index: this.lineup.at() };
  }

  /** The most picked entries of the challenge; where there are none, the newest. */
  showHot(arrange?: Arrange, seen?: readonly Live<Entry>[]) {
    const { idx } = this.challenge();
    const hot = this.lists.hot(idx, arrange);
    this.list.set('Hot_List');
    this.walk(seen, hot, () => (hot.rows().length ? undefined : this.lists.latest(idx)));
  }

  /** The newest entries of the challenge, whatever was shown before. */
  showLatest(arrange?: Arrange, seen?: readonly Live<Entry>[]) {
    this.opened.set(this.challenge());
    this.flg.set(modes.challenge);
    this.list.set('New_List');
    this.walk(seen, this.lists.latest(this.challenge().idx, arrange));
  }

  /** Through what someone has seen already, and then through the lists that follow. */
  private walk(seen: readonly Live<Entry>[] = [], list: EntryList, ...following: Next[]) {
    if (seen.length) this.lineup.start(this.lists.held(seen), () => list, ...following);
    else this.lineup.start(list, ...following);
  }

  private async learnChallenges() {
    this.learning.set(true);
    try {
      await this.finder.challenges();
    } catch (failure) {
      claim(failure);
      this.utilHelper.presentToast('Network_Error', 'middle');
    }
    this.learning.set(false);
  }

  private async ask(idx: number) {
    if (this.asked.has(idx)) return;
    this.asked.add(idx);
    const acctid = this.datahelperProvider.getMyAcctId();
    const reply = await this.httpSendProvider.send_challenge_info(acctid, idx).catch(() => undefined);
    if (reply) this.learn(idx, challengeDetails(reply));
    else this.asked.delete(idx);
  }

  /** A challenge has told about itself. */
  learn(idx: number, news: ChallengeDetails) {
    this.details.update((details) => ({ ...details, [idx]: news }));
  }
}
