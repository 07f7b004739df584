import { inject, Injectable } from '@angular/core';
import { Openers } from '@app/common/openers/openers';
import { ParamProvider } from '@app/core/param/param';
import type { ChallengeOfEntries, EntryViewer } from '@app/core/param/records/challenges';

type Look = Pick<EntryViewer, 'flg' | 'round'> & {
  from: string;
  /** The viewer that shows it. */
  as?: 'chall3';
  challenge_data: ChallengeOfEntries;
};

/** Opens what one person has entered in a round of a survival challenge. */
@Injectable({ providedIn: 'root' })
export class SurvivalEntry {
  private readonly openers = inject(Openers);
  private readonly param = inject(ParamProvider);

  async open(postid: number, { from, as, ...record }: Look) {
    const opened = await this.openers.open('entry', Number(postid), { from, as, record: { ...record, push: false } });
    if (opened) this.param.new_badge.notify_all.set(0);
  }
}
