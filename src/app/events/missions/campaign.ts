import { computed, inject, signal } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { LoadChain } from '@app/common/lists/load-chain';
import { HttpSendProvider } from '@app/core/api/http-send';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { announced, type Level, reported } from './levels';
import { pointsOf, type Progress, taskState } from './tasks';

/** A mission, as the app's own list tells of it. */
type Task = Record<'eventid' | 'eventnm' | 'eventnm_en' | 'comment' | 'comment_en', string>;

/** An artist whom people can support, in the same way. */
export type Artist = Record<'idx' | 'name' | 'name_en', string>;

/** The mission campaign: what there is to do and to get, and how far this person is. */
export class Campaign {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly analytics = inject(Analytics);

  readonly mission = this.datahelperProvider.getMissionData;
  readonly levels = signal(announced(this.mission()));
  readonly reward_list = signal<readonly Artist[]>([]);
  private readonly tasks = signal<readonly Task[]>([]);
  private readonly known = signal<readonly Progress[] | undefined>(undefined);
  private readonly progress = computed(() => this.known() ?? []);
  /** A user's points and percents are known once the back end has told them; everybody else has none. */
  readonly isKnown = computed(() => !!this.known() || !this.isUser());
  readonly mission_list = computed(() => this.tasks().map((task) => ({ ...task, ...taskState(task.eventid, this.progress()) })));
  readonly mission_point = computed(() => pointsOf(this.progress()));

  readonly chain = new LoadChain({
    missions: async () => this.tasks.set((await this.httpSendProvider.getCsv(AppAssets.mission_csv)) as Task[]),
    artists: async () => this.reward_list.set((await this.httpSendProvider.getCsv(AppAssets.reward_csv)) as Artist[]),
    visit: () => this.countVisit(),
    progress: async () => this.isUser() && this.missionList(),
  });

  /** This person has just asked for the reward of the level at a place. */
  request(place: number) {
    const asked = (level: Level, k: number) => (k === place ? { ...level, state: 2, curcount: level.curcount + 1 } : level);
    this.levels.update(([first, second, third]) => [asked(first, 0), asked(second, 1), asked(third, 2)]);
  }

  isUser() {
    return this.datahelperProvider.acct_type() === 'usr' && this.datahelperProvider.getMyAcctId() > 0;
  }

  private async missionList() {
    const reply = await this.httpSendProvider.send_instant_mission_list(this.datahelperProvider.getMyAcctId());
    const { curcount, maxcount, banner, lists } = reply;
    this.levels.update((levels) => reported(levels, reply));
    this.known.set(lists);
    this.datahelperProvider.addMissionData({ curcount, maxcount, ...(banner && { image: banner }) });
  }

  private countVisit() {
    const { isMember, getCountryCode } = this.datahelperProvider;
    if (this.isUser()) this.analytics.count('mission_enter_user');
    else if (isMember()) this.analytics.count('mission_enter_biz_host');
    else this.analytics.note('mission_enter_guest', { country: getCountryCode() || 'null' });
  }
}
