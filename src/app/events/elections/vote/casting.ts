import { computed, DestroyRef, inject, signal } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import type { EventName } from '@app/common/analytics/events';
import { PhoneCheck } from '@app/common/phone/phone-check';
import { isRunning } from '@app/common/records/challenges';
import { isUnanswered } from '@app/core/api/calls';
import { isDone } from '@app/core/api/command';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { VoteReply } from '@app/core/api/replies';
import type { TextKey } from '@app/core/language/text-key';
import type { OneElection } from '@app/core/param/records/events';
import { phoneVerified } from '@app/core/session/account';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import { hideKeyboard } from '@app/device/keyboard';
import { deviceId } from '@app/device/system';
import { wait } from '@app/device/wait';
import { SponsorAds } from '../../ads/sponsor-ads';
import { type Voter, Votes } from '../votes';
import type { Picks } from './picks';

/** What the page shows, by its `vote_ui`. */
export const screens = { picking: 1, confirming: 2, sending: 3, certificate: 4 } as const;

/** Why a vote isn't taken: its time, the account, or the phone that has voted already. */
const refusals: Record<number, TextKey> = { 372: 'election_block2', 373: 'election_fail5', 374: 'election_fail1' };

/** Whom a vote is for, whatever their places. */
const idsOf = (vote_cast = '') => vote_cast.split(',').sort().join();

/** Time to read why a vote failed, and that there is no ad. */
const reading = 2000;
const withoutAd = 6000;

/**
 * The road of a vote: the picks, the question, the request, a code from the phone where it is asked for, a sponsor's ad, and
 * the certificate. However a step fails, a moment later the person is back at their picks and can try again.
 */
export class Casting {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelper = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly analytics = inject(Analytics);
  private readonly votes = inject(Votes);

  readonly vote_ui = signal<(typeof screens)[keyof typeof screens]>(screens.picking);
  /** A command or an ad is under way: nobody can leave or change anything. */
  readonly busy = signal(false);
  /** The phone has to be proven before this vote. */
  readonly verify_need = signal(false);
  readonly verify_done = computed(() => this.check.step() === 'done');
  readonly pick_time_done = signal('');
  readonly check = new PhoneCheck('');
  readonly ads = new SponsorAds();
  private voter: Voter = { uuid: '', phone: '', token: '' };
  private isLeft = false;

  constructor(
    private readonly election: OneElection['data'],
    private readonly picks: Picks,
  ) {
    const { vote_cast, votedate } = election;
    if (vote_cast) this.certify({ vote_cast, votedate });
    // Whoever is called away, by a message, has voted all the same.
    inject(DestroyRef).onDestroy(() => {
      this.isLeft = true;
      this.ads.stop();
    });
  }

  /** From the picks to the question whether they are right. */
  doVoteRequest1() {
    this.go(this.picks.complete() ? undefined : 'election_pick_need', () => this.vote_ui.set(screens.confirming));
    this.count('vote_request_step1');
  }

  /** The vote is asked for. It leaves after the ad, or after the code from the phone. */
  doVoteRequest2() {
    if (this.busy()) return;
    this.go(this.check.phone.valid() ? undefined : 'phone_num_need', () => void this.run(() => this.request()));
    this.count('vote_request_step2');
  }

  verifyPhone() {
    return this.run(async () => {
      if (!(await this.check.verifyPhone())) return this.fail(undefined, 'vote_phone_error');
      this.datahelper.setPhoneFlg(phoneVerified);
      this.utilHelper.presentToast('Phone_Verify_Done', 'middle');
      this.count('vote_phone_success');
      return this.doVoteConfirm();
    });
  }

  /** Another code for the same number. */
  requestHelp() {
    return this.run(() => this.reqPhoneCode(() => this.check.requestHelp()));
  }

  /** Another number: the vote begins anew. */
  requestHelp2() {
    if (this.busy()) return;
    this.check.requestHelp2();
    this.requestFail();
  }

  /** Back to the picks. They stay, and so does the number. */
  requestFail() {
    this.check.reset();
    this.verify_need.set(false);
    this.vote_ui.set(screens.picking);
  }

  count(event: EventName) {
    this.analytics.count(event, { idx: this.election.idx });
  }

  private go(missing: TextKey | undefined, on: () => void) {
    this.ads.sendAdList();
    const isOpen = this.election.voteflg === 1 && isRunning(this.election, this.datahelper);
    const obstacle = isOpen ? missing : 'election_block2';
    if (obstacle) this.utilHelper.presentToast(obstacle, 'middle');
    else on();
  }

  private async run(step: () => Promise<unknown>) {
    if (this.busy()) return;
    hideKeyboard();
    this.busy.set(true);
    this.vote_ui.set(screens.sending);
    // The channel has told of a network that is away; only it knows whether something has arrived.
    await step().catch((failure) => this.fail(isUnanswered(failure) ? undefined : 'election_fail2'));
    this.busy.set(false);
  }

  private async request() {
    const [uuid, phone] = [await deviceId(), this.check.number()];
    const reply = await this.httpSendProvider.send_vote_request(this.datahelper.getMyAcctId(), this.election.idx, uuid, phone);
    if (!isDone(reply)) return this.refuse(reply.result);
    this.voter = { uuid, phone, token: reply.token ?? '' };
    if (Number(reply.phoneflg) !== 1) return this.doVoteConfirm();
    // Nobody is there to type a code.
    if (this.isLeft) return this.fail('election_fail2');
    this.verify_need.set(true);
    this.utilHelper.presentToastTime('election_pick_need2', 'middle', 3500);
    return this.reqPhoneCode(() => this.check.reqPhoneCode());
  }

  private async reqPhoneCode(ask: () => Promise<boolean>) {
    this.count('vote_phone_request');
    if (!(await ask())) await this.fail('election_fail3', 'vote_phone_error');
  }

  private async doVoteConfirm() {
    const ballot = { idx: this.election.idx, vote_cast: this.picks.pick_idx() };
    let seen = false;
    let reply: VoteReply | undefined;
    try {
      reply = await this.votes.cast(ballot, this.voter, async () => (seen = await this.showAd()));
    } finally {
      if (seen && !refusals[reply?.result ?? 0]) this.ads.sendAdCheck();
    }
    if (isDone(reply)) this.succeed(reply);
    else await this.refuse(reply.result);
  }

  private async showAd() {
    if (this.isLeft) return false;
    const seen = await this.ads.show().catch(() => true);
    if (!seen) this.utilHelper.presentToastTime('ad_null', 'middle', withoutAd);
    if (!seen) await wait(withoutAd);
    return seen;
  }

  /** Somebody who has voted already may have done so here, without having heard of it. */
  private async refuse(result = 0) {
    const counted = refusals[result] && (await this.votes.arrived(this.election.idx));
    if (counted) this.succeed(counted);
    else await this.fail(refusals[result] ?? 'election_fail2');
  }

  private async fail(why: TextKey | undefined, event: EventName = 'vote_error') {
    if (why) this.utilHelper.presentToastLong(why, 'middle');
    await wait(reading);
    this.requestFail();
    this.count(event);
  }

  private succeed(vote: VoteReply) {
    // An earlier vote, whose reply was lost, isn't what was picked since.
    const isThis = idsOf(vote.vote_cast) === idsOf(this.picks.pick_idx());
    this.utilHelper.presentToastLong(isThis ? 'election_done' : 'election_done_before', 'middle');
    this.certify(vote);
    this.count('vote_success');
  }

  private certify({ vote_cast = '', votedate = '' }: VoteReply) {
    Object.assign(this.election, { vote_cast, votedate });
    this.picks.show(vote_cast);
    this.pick_time_done.set(votedate);
    this.verify_need.set(false);
    this.vote_ui.set(screens.certificate);
  }
}
