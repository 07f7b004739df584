import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject } from '@angular/core';
import { RowGhosts } from '@app/common/cards/row-ghosts';
import { Inbox } from '@app/common/inbox/inbox';
import { unread } from '@app/common/inbox/notices';
import { ListNote } from '@app/common/lists/list-note';
import { NearRows } from '@app/common/lists/near-rows';
import { OffsetFeed } from '@app/common/lists/offset-feed';
import { Openers } from '@app/common/openers/openers';
import { Page } from '@app/common/page/page';
import { toggle } from '@app/common/records/toggle';
import { PageBar } from '@app/common/ui/page-bar';
import { Pull } from '@app/common/ui/pull';
import { PushOff } from '@app/common/ui/push-off';
import { HttpSendProvider } from '@app/core/api/http-send';
import { inBackground } from '@app/core/api/turns';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import type { Live } from '@app/core/live';
import type { PersonalNotice } from '@app/core/notice';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { kindOf } from './kinds';
import { NoticeRow } from './notice-row';

const read = { flag: 'newmark', on: 0, off: 1 } as const;

/** What has happened to somebody's things and to those they keep an eye on. Each notification opens what it speaks of. */
@Component({
  selector: 'app-notify',
  imports: [
    IonButton, IonContent, IonHeader, IonRefresher, IonRefresherContent, ListNote, NearRows, NoticeRow, PageBar, Pull, PushOff, RowGhosts,
    TranslatePipe,
  ],
  templateUrl: './notify.html',
  styleUrl: './notify.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class NotifyPage extends Page {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly inbox = inject(Inbox);
  private readonly openers = inject(Openers);
  private readonly badges = this.param.new_badge;
  protected readonly newTalks = this.badges.chat_all;
  protected readonly ass = AppAssets;

  protected readonly notices = new OffsetFeed({
    load: () => this.loadNotices(),
    key: (notice) => notice,
    pageSize: Infinity,
  });
  protected readonly notilist = computed(() => [...this.notices.rows()].sort((one, other) => other().date.localeCompare(one().date)));

  constructor() {
    super();
    const known = this.datahelperProvider.getNoticeTab();
    if (known.length) this.notices.startWith(known);
    // Home hasn't loaded them yet, or there are none.
    else this.badges.notify_refresh.set(1);
    inject(DestroyRef).onDestroy(this.param.fill({ notify_callback: this.refresh }));
    this.badges.notify_all.set(0);
    this.datahelperProvider.setNotifyDate('now');
  }

  override ionViewWillEnter() {
    super.ionViewWillEnter();
    if (this.badges.notify_refresh()) void this.refresh();
  }

  protected readonly refresh = () => this.notices.restart();

  /** What has come since the last look is new here, also when it was read on another phone. */
  private async loadNotices() {
    const known = new Set(this.notices.rows());
    const notices = await this.inbox.loadNotices();
    const isNews = (notice: Live<PersonalNotice>) => !known.has(notice) && this.datahelperProvider.getNotifyCheck(notice().date);
    for (const notice of notices.filter(isNews)) notice.update((now) => ({ ...now, newmark: 1 }));
    return notices;
  }

  protected goNotiDetail(notice: Live<PersonalNotice>) {
    if (!this.ui_didenter) return;
    const { tagtype, tagid } = notice();
    const { opens, part } = kindOf(tagtype) ?? {};
    if (opens) void this.openers.open(opens, Number(tagid), { from: 'notify', ...(part && { record: { part } }) });
    this.badges.notify_all.set(0);
    if (notice().newmark) void toggle(notice, read, () => this.tellRead(notice()));
  }

  /** The back end hears once of each that was unread. */
  private async tellRead({ readflg, tabtype, idx }: PersonalNotice) {
    if (Number(readflg) !== unread) return {};
    return inBackground(() => this.httpSendProvider.send_notice_tab_read(this.datahelperProvider.getMyAcctId(), Number(tabtype), idx));
  }

  protected goTalkList() {
    if (!this.ui_didenter) return;
    this.utilHelper.btnFeedback();
    void this.navigation.navigateForward('/activ');
  }
}
