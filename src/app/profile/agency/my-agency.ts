import { ChangeDetectionStrategy, Component, inject, viewChild } from '@angular/core';
import { Finder } from '@app/common/openers/finder';
import { Agencies } from '@app/common/people/agencies';
import { listTurn } from '@app/core/api/turns';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { ParamProvider } from '@app/core/param/param';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import { IonButton } from '@ionic/angular/ion-button';
import { NavController } from '@ionic/angular/nav-controller';
import { ownCompany } from '../company/own-company';
import { type OwnProfile, ownRecord } from '../tab/own-profile';
import { Agency } from './agency';

/** An agency's own profile. What the sign-in told stands there until the profile comes. */
@Component({
  selector: 'app-my-agency',
  imports: [Agency, IonButton, TranslatePipe],
  template: `
    <app-agency from="tab/profile" [agency]="me" [ready]="ready">
      <ion-button fill="outline" (click)="doScrapUserList()">{{ 'Scrap_List2' | translate }}</ion-button>
    </app-agency>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyAgency implements OwnProfile {
  private readonly session = inject(DatahelperProvider);
  private readonly param = inject(ParamProvider);
  private readonly finder = inject(Finder);
  private readonly utilHelper = inject(UtilHelper);
  private readonly navigation = inject(NavController);
  private readonly agency = viewChild.required(Agency);

  protected readonly me = inject(Agencies).take(ownCompany(this.session));
  protected readonly ready = () => this.param.tab_ui_didenter;

  async load() {
    await listTurn();
    await ownRecord(this.finder.agency(Number(this.me().acctid)), this.session);
    await this.agency().load();
  }

  protected doScrapUserList() {
    if (!this.ready()) return;
    this.utilHelper.btnFeedback();
    void this.navigation.navigateForward('/scrap-userlist');
  }
}
