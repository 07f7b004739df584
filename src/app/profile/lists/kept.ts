import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { PersonRow } from '@app/common/cards/person-row';
import { RowGhosts } from '@app/common/cards/row-ghosts';
import { countOf } from '@app/common/lists/count-of';
import { ListNote } from '@app/common/lists/list-note';
import { NearRows } from '@app/common/lists/near-rows';
import { Openers } from '@app/common/openers/openers';
import { Page } from '@app/common/page/page';
import { Agencies } from '@app/common/people/agencies';
import { MyStars } from '@app/common/people/my-stars';
import { People } from '@app/common/people/people';
import { liveFeed } from '@app/common/records/live-feed';
import { notBlocked } from '@app/common/records/people';
import { fan } from '@app/common/records/toggle';
import { PageBar } from '@app/common/ui/page-bar';
import { Segments } from '@app/common/ui/segments';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { Agency } from '@app/core/company';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import type { Live } from '@app/core/live';
import { DatahelperProvider } from '@app/core/session/datahelper';
import type { User } from '@app/core/user';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { kept, Scraps } from '../scraps';

const from = 'tab/activ';

/** Whom an account keeps in mind: users have stars and agencies, agencies have users. */
@Component({
  selector: 'app-scrap-userlist',
  imports: [IonButton, IonContent, IonHeader, ListNote, NearRows, PageBar, PersonRow, RowGhosts, Segments, TranslatePipe],
  templateUrl: './kept.html',
  styleUrl: './kept.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ScrapUserListPage extends Page {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly openers = inject(Openers);
  private readonly stars = inject(MyStars);
  private readonly scraps = inject(Scraps);

  protected readonly isUser = this.datahelperProvider.acct_type() === 'usr';
  protected readonly segment = signal<'User_List' | 'Biz_List'>('User_List');
  /** How a user's record says that they are on the list. */
  private readonly mark = this.isUser ? fan : kept;

  protected readonly users = liveFeed(People, {
    load: async () => {
      const me = this.datahelperProvider.getMyAcctId();
      const rows = this.isUser
        ? await this.httpSendProvider.send_usr_scrap_list_usr(me)
        : await this.httpSendProvider.send_biz_scrap_list_usr(me);
      return rows.map((row) => ({ ...row, update: row.updateddate, [this.mark.flag]: this.mark.on }));
    },
    keep: notBlocked(this.datahelperProvider),
    pageSize: Infinity,
  });
  protected readonly agencies = liveFeed(Agencies, {
    load: async () => {
      const rows = await this.httpSendProvider.send_usr_scrap_list_biz(this.datahelperProvider.getMyAcctId());
      return rows.map((row) => ({ ...row, scrapflg: kept.on }));
    },
    keep: notBlocked(this.datahelperProvider),
    pageSize: Infinity,
  });
  protected readonly count = this.isUser ? countOf(this.users, this.agencies) : countOf(this.users);

  constructor() {
    super();
    void this.users.more();
    if (this.isUser) void this.agencies.more();
  }

  /** Back from someone's profile, where they may have left the list. */
  override ionViewWillEnter() {
    super.ionViewWillEnter();
    this.tidy();
  }

  protected isKept = (user: User) => user[this.mark.flag] === this.mark.on;
  protected isFollowed = (agency: Agency) => agency.scrapflg === kept.on;

  /** A row leaves the list once the back end knows. */
  protected async doUserCancel(user: Live<User>) {
    await (this.isUser ? this.stars.toggle(user) : this.scraps.user(user));
    this.tidy([user], []);
  }

  protected async doBizCancel(agency: Live<Agency>) {
    await this.scraps.agency(agency);
    this.tidy([], [agency]);
  }

  protected goUserHome({ acctid }: User) {
    if (this.ui_didenter) void this.openers.open('user', Number(acctid), { from });
  }

  protected goBizHome({ acctid }: Agency) {
    if (this.ui_didenter) void this.openers.open('agency', Number(acctid), { from });
  }

  /** Takes out who isn't kept any more. */
  private tidy(users = this.users.rows(), agencies = this.agencies.rows()) {
    for (const user of users) if (!this.isKept(user())) this.users.remove(Number(user().acctid));
    for (const agency of agencies) if (!this.isFollowed(agency())) this.agencies.remove(Number(agency().acctid));
  }
}
