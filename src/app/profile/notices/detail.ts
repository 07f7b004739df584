import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MediaShow } from '@app/common/media/media-show';
import { Page } from '@app/common/page/page';
import { LinkedText } from '@app/common/ui/linked-text';
import { When } from '@app/common/ui/when';
import { HttpSendProvider } from '@app/core/api/http-send';
import { WrittenIn } from '@app/core/language/written-in';
import type { PageRecord } from '@app/core/param/pages';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { questions } from '@app/core/ui/popup-kinds';
import { IonContent } from '@ionic/angular/ion-content';
import { OwnerBar, type Removal } from '../owner-bar';
import { Notices } from './notices';

/** One notice of an agency or a host, which can change and delete its own. */
@Component({
  selector: 'app-biz-noti-detail',
  imports: [IonContent, LinkedText, MediaShow, OwnerBar, When, WrittenIn],
  template: `
    @let shown = notice();
    <app-owner-bar
      heading="Notice" [mine]="mine" [removal]="removal" (modify)="modify()" (titleTap)="scrollToTop()" (closed)="close()"
    />
    <ion-content [scrollY]="scrolls()">
      <article>
        <time>{{ shown.createddate | when: 'ago' }}</time>
        <h1 [attr.lang]="shown.title | writtenIn">{{ shown.title }}</h1>
        <app-linked-text [text]="shown.content" />
      </article>
      <app-media-show [media]="shown" />
    </ion-content>
  `,
  styles: `
    ion-content {
      --background: var(--z-surface);
    }

    article {
      display: grid;
      gap: var(--z-space-2);
      padding: var(--z-space-4) var(--z-space-4) var(--z-space-6);
      overflow-wrap: anywhere;
    }

    time {
      color: var(--z-text-soft);
      font-size: var(--z-type-s);
    }

    h1 {
      margin: 0 0 var(--z-space-2);
      font-size: var(--z-type-xl);
      line-height: 1.35;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class NoticeDetailPage extends Page<'biz/noti/detail'> {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly notices = inject(Notices);

  /** The live record of whoever opened this page: what changes here shows there. */
  protected readonly notice = this.record.data;
  protected readonly mine = inject(DatahelperProvider).isMe(idOf(this.record.bizdata));

  protected readonly removal: Removal = {
    question: questions.deleteNotice,
    command: (acctid) => this.httpSendProvider.send_notice_biz_delete(this.notice().idx, acctid),
    done: 'Biz_Notice_Deleted',
    removed: () => this.notices.deleted.next(this.notice().idx),
  };

  protected modify() {
    const { bizdata } = this.record;
    void this.param.openPage('biz/noti/modify', { data: this.notice, bizdata, prev: 'biz/noti/detail' });
  }
}

const idOf = ({ bizacctid, targetid, acctid }: PageRecord<'biz/noti/detail'>['bizdata']) => Number(bizacctid ?? targetid ?? acctid);
