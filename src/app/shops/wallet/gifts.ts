import { ChangeDetectionStrategy, Component, computed, signal } from '@angular/core';
import { NearRows } from '@app/common/lists/near-rows';
import { Page } from '@app/common/page/page';
import { PageBar } from '@app/common/ui/page-bar';
import { Segments } from '@app/common/ui/segments';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { type LedgerEntry, moved } from '@app/core/mail';
import { giftMessages } from '@app/core/param/records/talks';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { EntryRow } from './entry-row';
import { isGift } from './is-gift';

/** The gifts among the entries of the ledger: given and received. */
@Component({
  selector: 'app-gift-list',
  imports: [EntryRow, IonContent, IonHeader, NearRows, PageBar, Segments, TranslatePipe],
  template: `
    <ion-header>
      <app-page-bar [title]="'Gift_List' | translate" (back)="close()" (titleTap)="scrollToTop()" />
      <app-segments [names]="['Gift_Out_List', 'Gift_In_List']" [(chosen)]="segment" />
    </ion-header>

    <ion-content [scrollY]="scrolls()">
      <app-entry-row *appNear="let gift of shown()" person [entry]="gift" (open)="doOpenMails(gift)">
        <b class="one-line">{{ gift.targetnm }}</b>
      </app-entry-row>
    </ion-content>
  `,
  styles: `
    b {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class GiftListPage extends Page<'gift-list'> {
  private readonly gifts = this.record.data.filter(isGift);
  private readonly sp_out_list = this.gifts.filter(({ statecd }) => statecd === moved.out);
  private readonly sp_in_list = this.gifts.filter(({ statecd }) => statecd === moved.in);

  protected readonly segment = signal<'Gift_Out_List' | 'Gift_In_List'>(this.sp_out_list.length ? 'Gift_Out_List' : 'Gift_In_List');
  protected readonly shown = computed(() => (this.segment() === 'Gift_Out_List' ? this.sp_out_list : this.sp_in_list));

  protected doOpenMails(gift: LedgerEntry) {
    if (this.ui_didenter) void this.param.openPage('mail-recv', { data2: gift, prev_page: 'gift-list', flg: giftMessages.thread });
  }
}
