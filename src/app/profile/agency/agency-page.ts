import { type AfterViewInit, ChangeDetectionStrategy, Component, computed, inject, viewChild } from '@angular/core';
import { Page } from '@app/common/page/page';
import { PageBar } from '@app/common/ui/page-bar';
import { Pops } from '@app/common/ui/pops';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { type ProfileOwner, ProfileMenu } from '../profile-menu';
import { ProfileViews } from '../profile-views';
import { kept, Scraps } from '../scraps';
import { Agency } from './agency';

/** An agency's profile as its visitors see it. */
@Component({
  selector: 'app-profile-biz',
  imports: [Agency, IonButton, IonContent, IonHeader, PageBar, Pops, TranslatePipe],
  templateUrl: './agency-page.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class AgencyPage extends Page<'profile/biz'> implements AfterViewInit {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly menu = inject(ProfileMenu);
  private readonly views = inject(ProfileViews);
  private readonly profile = viewChild.required(Agency);
  protected readonly scraps = inject(Scraps);
  protected readonly ass = AppAssets;
  protected readonly mark = kept;

  /** The live record of whoever opened this page: what changes here shows there. */
  protected readonly agency = this.record.data;
  protected readonly viewer = this.datahelperProvider.acct_type;
  protected readonly mine = computed(() => this.datahelperProvider.isMe(this.agency().acctid));
  protected readonly ready = () => this.ui_didenter;

  ngAfterViewInit() {
    this.views.count(Number(this.agency().acctid));
    void this.profile().load();
  }

  protected doShareProfile() {
    return this.menu.share(this.owner());
  }

  protected popProfileMenu() {
    void this.menu.open(this.owner(), { from: 'profile/biz', blocked: () => this.close() });
  }

  private owner(): ProfileOwner {
    const { acctid, name, image } = this.agency();
    return { kind: 'biz', acctid: Number(acctid), name, image };
  }
}
