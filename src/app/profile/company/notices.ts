import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import type { OffsetFeed } from '@app/common/lists/offset-feed';
import type { Agency, Host, Notice } from '@app/core/company';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import type { Live } from '@app/core/live';
import { ParamProvider } from '@app/core/param/param';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import { IonButton } from '@ionic/angular/ion-button';
import { NoticeList } from '../notices/notice-list';

/** What an agency or a host tells its visitors. Owners write more. */
@Component({
  selector: 'app-company-notices',
  imports: [IonButton, NoticeList, TranslatePipe],
  template: `
    @if (mine()) {
      <ion-button expand="block" fill="outline" (click)="createNotice()">{{ 'Create_Notice_2' | translate }}</ion-button>
    }
    <app-notice-list [feed]="feed()" (open)="goNoticeDetail($event)" />
  `,
  styleUrl: './list.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CompanyNotices {
  private readonly param = inject(ParamProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly analytics = inject(Analytics);

  readonly company = input.required<Agency & Host>();
  readonly feed = input.required<OffsetFeed<Live<Notice>>>();
  /** The route of the page. */
  readonly from = input.required<string>();
  /** Whether taps that open something count yet. */
  readonly ready = input.required<() => boolean>();

  protected readonly mine = computed(() => this.datahelperProvider.isMe(this.company().acctid));

  protected createNotice() {
    if (!this.ready()()) return;
    void this.param.openPage('biz/noti/create', { bizdata: this.company(), prev: this.from() });
    this.analytics.count('click_biz_notice');
  }

  protected goNoticeDetail(data: Live<Notice>) {
    if (!this.ready()()) return;
    this.utilHelper.btnFeedback();
    void this.param.openPage('biz/noti/detail', { data, bizdata: this.company(), prev: this.from() });
  }
}
