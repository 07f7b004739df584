import { inject, Injectable } from '@angular/core';
import { HttpSendProvider } from '@app/core/api/http-send';
import { ListRecords } from '@app/core/api/list-records';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { preparedNotice } from '../records/inbox';
import { Mails } from './mails';

/** Notifications and mail. Home loads them first, and their pages begin with what it has left in the data helper. */
@Injectable({ providedIn: 'root' })
export class Inbox {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly mails = inject(Mails);

  /** All notifications, and which of them were read. */
  async loadNotices() {
    const session = this.datahelperProvider;
    session.setNoticeTab([]);
    const { lists } = await this.httpSendProvider.send_notice_tab_list(session.getMyAcctId());
    const notices = ListRecords.NoticeTabRow.fromJson(lists).lists.map(preparedNotice);
    session.resetNoticeTabData();
    for (const { idx, tabtype, readflg } of notices) session.addNoticeTabData(idx, Number(tabtype), Number(readflg));
    session.setNoticeTab(notices);
    return notices;
  }

  /** The newest mail, or what follows after so many rows. Only the newest stays for the mailbox's next visit. */
  async loadMails(after = 0) {
    const session = this.datahelperProvider;
    const { lists } = await this.httpSendProvider.send_postbox_list(session.getMyAcctId(), after);
    const mails = ListRecords.PostboxRow.fromJson(lists).lists.map((row) => this.mails.take(row));
    if (!after) session.setMailboxTab(mails);
    return mails;
  }
}
