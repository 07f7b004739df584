import { inject, signal } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { oneAtATime } from '@app/core/api/calls';
import type { Reply } from '@app/core/api/command';
import { Deed } from '@app/core/api/deed';
import { HttpSendProvider } from '@app/core/api/http-send';
import { printOf } from '@app/core/api/trace';
import type { TextKey } from '@app/core/language/text-key';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import { AppEnvironment } from '@env';
import { SponsorAds } from '../ads/sponsor-ads';
import type { Artist, Campaign } from './campaign';
import { isOpen, isReached, isRequested, reported } from './levels';

/** What the back end calls the rewards of the three levels. */
export const rewardTypes = [4, 5, 6] as const;
type RewardType = (typeof rewardTypes)[number];
const closed = 1;

/** Which level's reward, and for which artist. */
type Request = { rewardtype: RewardType; reward_cd: string };

const [accepted, askedBefore] = [200, 371];
const answers: Partial<Record<number, TextKey>> = {
  [accepted]: 'Mission_Reward_Request', [askedBefore]: 'Mission_Reward_Request3', 439: 'Mission_Reward_Request2',
};

/** Asking for the reward of a level: an artist is chosen, a sponsor's ad is seen, and the request goes out, once. */
export class MissionRewards {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly analytics = inject(Analytics);
  readonly ads = new SponsorAds();

  /** The reward for which an artist is being chosen; 1 while none is. */
  readonly mission_ui = signal<RewardType | typeof closed>(closed);
  readonly select_idx = signal('');
  readonly reward_click = signal(false);

  private readonly asking = new Deed<Request, Reply>('mission reward', {
    about: ({ rewardtype }) => rewardtype,
    send: ({ rewardtype, reward_cd }) =>
      this.httpSendProvider.send_instant_mission_reward(this.me(), AppEnvironment.platform, rewardtype, reward_cd),
    find: async ({ rewardtype }) => {
      const progress = await this.httpSendProvider.send_instant_mission_list(this.me());
      const level = reported(this.campaign.levels(), progress)[rewardTypes.indexOf(rewardtype)];
      return isRequested(level) ? { result: 200 } : undefined;
    },
  });

  constructor(private readonly campaign: Campaign) {}

  /** Offers the artists, or says why there is nothing to ask for yet. */
  sendMissionRewardUI(rewardtype: RewardType) {
    this.ads.sendAdList();
    const obstacle = this.obstacle(rewardtype);
    if (obstacle) this.tell(obstacle);
    else this.mission_ui.set(rewardtype);
  }

  /** One artist at a time: whoever wants another one takes the first choice back. */
  rewardSelect({ idx }: Artist) {
    const chosen = this.select_idx();
    if (chosen && chosen !== idx) this.tell('Mission_Reward_Only1');
    else this.select_idx.set(chosen ? '' : idx);
  }

  /** The choice stays for the next time. */
  rewardCancel() {
    this.mission_ui.set(closed);
  }

  async sendMissionReward() {
    const [rewardtype, reward_cd] = [this.mission_ui(), this.select_idx()];
    if (this.reward_click() || rewardtype === closed) return;
    this.ads.sendAdList();
    const obstacle = this.obstacle(rewardtype) ?? (reward_cd ? undefined : 'Mission_Reward_Need1');
    if (obstacle) return this.tell(obstacle);
    await oneAtATime(this.reward_click, () => this.ask({ rewardtype, reward_cd }));
  }

  /** Nothing goes out behind somebody who hasn't seen the ad to its end. */
  leave() {
    this.ads.stop();
  }

  /** The sponsor's page opens outside the app too. */
  leaveApp() {
    if (!this.ads.isTapped()) this.leave();
  }

  private async ask(request: Request) {
    const { rewardtype, reward_cd } = request;
    // Nobody watches an ad for a request that has arrived already.
    const earlier = await this.asking.arrived(() => true, rewardtype);
    if (earlier) {
      await this.asking.end(earlier);
      return this.end(rewardtype, earlier.what.reward_cd === printOf(reward_cd) ? accepted : askedBefore);
    }
    const seen = await this.ads.show();
    try {
      const { result = 0 } = (await this.asking.do(request)) ?? {};
      this.analytics.count('mission_reward');
      if (result === accepted) this.end(rewardtype, result);
      else this.tell(answers[result] ?? 'NETWORK_DATA_ERR');
    } finally {
      if (seen) this.ads.sendAdCheck();
    }
  }

  /** The reward of this level has been asked for, now or before. */
  private end(rewardtype: RewardType, result: number) {
    this.tell(answers[result]!);
    this.campaign.request(rewardTypes.indexOf(rewardtype));
    this.mission_ui.set(closed);
    this.select_idx.set('');
  }

  private obstacle(rewardtype: RewardType): TextKey | undefined {
    const level = this.campaign.levels()[rewardTypes.indexOf(rewardtype)];
    if (this.datahelperProvider.acct_type() !== 'usr' || !this.me()) return 'User_Only_Toast';
    if (!isReached(level, this.campaign.mission_point())) return 'Mission_Reward_Request2';
    return isOpen(level) ? undefined : 'Mission_Reward_Request4';
  }

  private tell(text: TextKey) {
    this.utilHelper.presentToast(text, 'middle');
  }

  private me() {
    return this.datahelperProvider.getMyAcctId();
  }
}
