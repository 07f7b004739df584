import { inject, Injectable } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { Gate } from '@app/common/gates/gate';
import { Finder } from '@app/common/openers/finder';
import { isRunning } from '@app/common/records/challenges';
import { ParamProvider } from '@app/core/param/param';
import type { ChallengeOfEntries, NewEntry } from '@app/core/param/records/challenges';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';

/** The way into a challenge. */
@Injectable({ providedIn: 'root' })
export class Entering {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly param = inject(ParamProvider);
  private readonly finder = inject(Finder);
  private readonly analytics = inject(Analytics);
  private readonly gate = inject(Gate);

  /** Opens the editor for one's own entry, if this person may enter now. Whoever may not has been told why. */
  async createClgpost(challenge: ChallengeOfEntries, { prev, ...record }: Omit<NewEntry, 'data'> & { prev: string }) {
    const isHere = this.param.stay();
    // Entries don't tell when their challenge runs, nor whether it takes photos or a video.
    const data = challenge.type ? challenge : ((await this.finder.challenge(challenge.idx)) ?? challenge);
    if (!isRunning(data, this.datahelperProvider)) return this.utilHelper.presentToast('Challenge_Block', 'middle');
    if (!(await this.gate.challenge(prev)) || !isHere()) return;
    await this.param.openPage('chall/create', { ...record, prev, data });
    this.analytics.count('click_challenge_create', { nicknm: this.datahelperProvider.getMyName() });
  }
}
