import { ChangeDetectionStrategy, Component, inject, viewChild } from '@angular/core';
import { Finder } from '@app/common/openers/finder';
import { People } from '@app/common/people/people';
import { Talents } from '@app/common/people/talents';
import { listTurn } from '@app/core/api/turns';
import { ParamProvider } from '@app/core/param/param';
import { DatahelperProvider } from '@app/core/session/datahelper';
import type { UserRow } from '@app/core/user';
import { Performer } from '../performer/performer';
import { type OwnProfile, ownRecord } from './own-profile';

/** A performer's own profile. What the sign-in told stands there until the profile comes. */
@Component({
  selector: 'app-my-performer',
  imports: [Performer],
  template: `<app-performer from="tab/profile" [ready]="ready" [user]="me" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyPerformer implements OwnProfile {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly param = inject(ParamProvider);
  private readonly finder = inject(Finder);
  private readonly talents = inject(Talents);
  private readonly performer = viewChild.required(Performer);

  protected readonly me = inject(People).take({
    ...this.datahelperProvider.getUsrData(),
    acctid: this.datahelperProvider.getMyAcctId(),
    nicknm: this.datahelperProvider.getMyName(),
  } as UserRow);
  protected readonly ready = () => this.param.tab_ui_didenter;

  async load() {
    await listTurn();
    await ownRecord(this.finder.user(this.me().acctid).then(() => this.talents.learn(this.me)), this.datahelperProvider);
    await this.performer().load();
  }

  loadStars() {
    return this.performer().loadStars();
  }
}
