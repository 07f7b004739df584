import { inject, Injectable } from '@angular/core';
import { isUnanswered } from '@app/core/api/calls';
import { Deed } from '@app/core/api/deed';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { VoteReply } from '@app/core/api/replies';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { signInKinds } from '@app/core/signin/social-user';
import { UtilHelper } from '@app/core/ui/util-helper';
import { system } from '@app/device/system';

/** The picks of a vote in an election. */
type Ballot = { idx: number; vote_cast: string };
/** What proves who votes. It is never kept on the phone. */
export type Voter = { uuid: string; phone: string; token: string };
/** What people see before their vote leaves. */
type Before = () => Promise<unknown>;

/** What stands for the address of whoever has none, by how they signed in. */
const kits: Record<number, string | undefined> = {
  [signInKinds.facebook]: 'FacebookLogin',
  [signInKinds.google]: 'GoogleLogin',
  [signInKinds.kakao]: 'KakaoLogin',
  [signInKinds.apple]: 'AppleLogin',
  [signInKinds.naver]: 'NaverLogin',
};

/** Votes in fan elections. Each counts once, and none is lost. */
@Injectable({ providedIn: 'root' })
export class Votes {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelper = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private voter: Voter = { uuid: '', phone: '', token: '' };
  private before: Before = async () => undefined;

  /** An election tells each person how they have voted. */
  private readonly casting = new Deed<Ballot, VoteReply>('vote', {
    send: (ballot) => this.send(ballot),
    brings: 'vote_cast',
    find: async ({ idx }) => {
      const { vote_cast, votedate } = await this.httpSendProvider.send_election_info(this.datahelper.getMyAcctId(), idx);
      return vote_cast ? { result: 200, vote_cast, votedate } : undefined;
    },
    settled: (_, counted) => this.utilHelper.presentToastLong(counted ? 'election_done' : 'election_fail2', 'middle'),
  });

  /**
   * Completes with the vote as it counts, also when only its reply got lost, now or before. One that is nowhere has no
   * `result`. Whoever closes the app `before` it has left hears of that at the next start.
   */
  async cast(ballot: Ballot, voter: Voter, before: Before): Promise<VoteReply> {
    Object.assign(this, { voter, before });
    try {
      return (await this.arrived(ballot.idx)) ?? (await this.casting.do(ballot)) ?? {};
    } catch (failure) {
      if (!isUnanswered(failure)) throw failure;
      return (await this.arrived(ballot.idx)) ?? {};
    }
  }

  /** A vote in an election that was never answered, if it has arrived. Nothing is asked when there is none. */
  async arrived(idx: number): Promise<VoteReply | undefined> {
    const earlier = await this.casting.arrived(({ what }) => what.idx === idx);
    return earlier && this.casting.end(earlier);
  }

  /** Tells how a vote ended whose answer an earlier run of the app has never heard. */
  settle() {
    return this.casting.settle();
  }

  private async send({ idx, vote_cast }: Ballot) {
    await this.before();
    const { uuid, phone, token } = this.voter;
    const { version, model } = await system();
    const { getMyAcctId, social_email, social_type } = this.datahelper;
    const email = social_email || (kits[social_type] ?? 'UnknownLogin');
    return this.httpSendProvider.send_vote_confirm(getMyAcctId(), idx, uuid, phone, `osver ${version} model ${model}`, token, vote_cast, email);
  }
}
