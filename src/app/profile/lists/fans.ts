import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { RowGhosts } from '@app/common/cards/row-ghosts';
import { ListNote } from '@app/common/lists/list-note';
import { named, NameSearch } from '@app/common/lists/name-search';
import { NearRows } from '@app/common/lists/near-rows';
import { OffsetFeed } from '@app/common/lists/offset-feed';
import { Page } from '@app/common/page/page';
import { notBlocked } from '@app/common/records/people';
import { faces } from '@app/common/records/pictures';
import { Avatar } from '@app/common/ui/avatar';
import { EmptyNote } from '@app/common/ui/empty-note';
import { PageBar } from '@app/common/ui/page-bar';
import { HttpSendProvider } from '@app/core/api/http-send';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

/** Who is a fan of this person. */
@Component({
  selector: 'app-myfan-list',
  imports: [Avatar, EmptyNote, IonContent, IonHeader, ListNote, NameSearch, NearRows, PageBar, RowGhosts, TranslatePipe],
  templateUrl: './fans.html',
  styleUrl: './fans.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class MyFanListPage extends Page {
  protected readonly ass = AppAssets;
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  protected readonly faces = faces;

  protected readonly fans = new OffsetFeed({
    load: () => this.httpSendProvider.send_usr_scrap_list_myfan(this.datahelperProvider.getMyAcctId()),
    key: ({ acctid }) => acctid,
    keep: notBlocked(this.datahelperProvider),
    pageSize: Infinity,
  });
  protected readonly search = signal('');
  protected readonly found = computed(() => this.fans.rows().filter(named(this.search())));

  constructor() {
    super();
    void this.fans.more();
  }
}
