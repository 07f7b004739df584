import { ChangeDetectionStrategy, Component, inject, viewChild } from '@angular/core';
import { Finder } from '@app/common/openers/finder';
import { Hosts } from '@app/common/people/hosts';
import { listTurn } from '@app/core/api/turns';
import { ParamProvider } from '@app/core/param/param';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { ownCompany } from '../company/own-company';
import { type OwnProfile, ownRecord } from '../tab/own-profile';
import { Host } from './host';

/** A host's own profile. What the sign-in told stands there until the profile comes. */
@Component({
  selector: 'app-my-host',
  imports: [Host],
  template: `<app-host from="tab/profile" [host]="me" [ready]="ready" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyHost implements OwnProfile {
  private readonly session = inject(DatahelperProvider);
  private readonly param = inject(ParamProvider);
  private readonly finder = inject(Finder);
  private readonly host = viewChild.required(Host);

  protected readonly me = inject(Hosts).take(ownCompany(this.session));
  protected readonly ready = () => this.param.tab_ui_didenter;

  async load() {
    await listTurn();
    await ownRecord(this.finder.host(Number(this.me().acctid)), this.session);
    await this.host().load();
  }
}
