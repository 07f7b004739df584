import { inject, Injectable, type WritableSignal } from '@angular/core';
import { HttpSendProvider } from '@app/core/api/http-send';
import { ParamProvider } from '@app/core/param/param';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { Mails } from './mails';
import { PersonalNotices } from './notices';

/** Notifications and mail. Home loads them first, and their pages begin with what it has left in the data helper. */
@Injectable({ providedIn: 'root' })
export class Inbox {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly param = inject(ParamProvider);
  private readonly notices = inject(PersonalNotices);
  private readonly mails = inject(Mails);

  /** All notifications. */
  loadNotices() {
    const { getMyAcctId, setNoticeTab } = this.datahelperProvider;
    return this.fulfil(this.param.new_badge.notify_refresh, async () => {
      const { lists } = await this.httpSendProvider.send_notice_tab_list(getMyAcctId());
      const notices = lists.map((row) => this.notices.take(row));
      setNoticeTab(notices);
      return notices;
    });
  }

  /** The newest mail, which stays for the mailbox's next visit. */
  loadNewMails() {
    return this.fulfil(this.param.new_badge.mail_refresh, async () => {
      const mails = await this.loadMails(0);
      this.datahelperProvider.setMailboxTab(mails);
      return mails;
    });
  }

  /** The mail that follows after so many that still wait. */
  async loadMails(after: number) {
    const { lists } = await this.httpSendProvider.send_postbox_list(this.datahelperProvider.getMyAcctId(), after);
    return lists.map((row) => this.mails.take(row));
  }

  /** A push message has asked for the list to be loaded anew. As long as that fails, its page asks again. */
  private async fulfil<T>(asked: WritableSignal<number>, load: () => Promise<T>) {
    asked.set(0);
    return load().catch((failure) => {
      asked.set(1);
      throw failure;
    });
  }
}
