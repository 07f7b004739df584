import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { PersonRow } from '@app/common/cards/person-row';
import { NearRows } from '@app/common/lists/near-rows';
import { Page } from '@app/common/page/page';
import { EmptyNote } from '@app/common/ui/empty-note';
import { OptionSheet } from '@app/common/ui/option-sheet';
import { PageBar } from '@app/common/ui/page-bar';
import { refused } from '@app/core/api/command';
import { HttpSendProvider } from '@app/core/api/http-send';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { alerts, questions } from '@app/core/ui/popup-kinds';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { ellipsisVertical } from 'ionicons/icons';

type Blocked = ReturnType<DatahelperProvider['getAcctBlockList']>[number];

/** Whom this person has blocked, and the way to lift a block. */
@Component({
  selector: 'app-block-list',
  imports: [EmptyNote, IonContent, IonHeader, IonIcon, NearRows, PageBar, PersonRow, TranslatePipe],
  template: `
    <ion-header><app-page-bar [title]="'Block_List' | translate" (back)="close()" (titleTap)="scrollToTop()" /></ion-header>
    <ion-content [scrollY]="scrolls()">
      <div class="body">
        <app-person-row *appNear="let blocked of blocklist(); key: 'acctid'" [name]="blocked.name" (open)="doUnBlock(blocked)">
          <ion-icon name="ellipsis-vertical" aria-hidden="true" />
        </app-person-row>
      </div>
      @if (!blocklist().length) {
        <app-empty-note [icon]="ass.alert" [text]="'Block_List_Null' | translate" />
      }
    </ion-content>
  `,
  styles: `
    .body {
      padding: var(--z-space-2) var(--z-space-4);
    }

    ion-icon {
      color: var(--z-text-faint);
      font-size: 20px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class BlockListPage extends Page {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly sheet = inject(OptionSheet);
  protected readonly ass = AppAssets;
  protected readonly blocklist = this.datahelperProvider.getAcctBlockList;

  protected doUnBlock(blocked: Blocked) {
    void this.sheet.open({ Unblock: () => this.unblock(blocked) });
  }

  private async unblock({ acctid, type }: Blocked) {
    const { getMyAcctId, deleteAcctBlock } = this.datahelperProvider;
    if (!(await this.utilHelper.agrees(questions.unblock))) return;
    const reply = await this.httpSendProvider.send_acct_block(getMyAcctId(), Number(acctid), String(type), 'D');
    if (refused(reply)) return this.utilHelper.alertShow(alerts.failed, reply.result);
    deleteAcctBlock(acctid);
    this.utilHelper.presentToast('Unblock_Done', 'middle');
    this.datahelperProvider.refreshFeeds();
  }

  constructor() {
    super();
    addIcons({ ellipsisVertical });
  }
}
