import { inject, Injectable } from '@angular/core';
import { shuffled } from '@app/common/lists/shuffled';
import { pictures } from '@app/common/records/pictures';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { Challenger } from '@app/core/param/records/challenges';
import { DatahelperProvider } from '@app/core/session/datahelper';

const uploaded = 2;

/** Whether somebody's entry is there. */
export const hasEntered = ({ postid, upload }: Challenger) => !!Number(postid) && Number(upload) === uploaded;

/** Who takes part in a round of a survival challenge. */
@Injectable({ providedIn: 'root' })
export class ChallengerLists {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);

  /** Those who have entered come first; nobody always stands before the others. */
  async of(challenge: number, round: number): Promise<Challenger[]> {
    const { lists } = await this.httpSendProvider.send_tournament_usr_list(this.datahelperProvider.getMyAcctId(), challenge, round);
    return shuffled(lists)
      .sort((a, b) => Number(b.upload) - Number(a.upload))
      .map((one) => ({ ...one, avatarX: pictures(one.avatar, 'profile_usr').imageX }));
  }
}
