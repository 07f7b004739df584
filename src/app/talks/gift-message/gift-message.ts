import { ChangeDetectionStrategy, Component, computed, inject, Injector, runInInjectionContext, signal } from '@angular/core';
import type { Editing } from '@app/common/editing/editing';
import { ListNote } from '@app/common/lists/list-note';
import { OffsetFeed } from '@app/common/lists/offset-feed';
import { Page } from '@app/common/page/page';
import { PageBar } from '@app/common/ui/page-bar';
import { CallFailure } from '@app/core/api/calls';
import { refused } from '@app/core/api/command';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import type { Live } from '@app/core/live';
import type { Mail } from '@app/core/mail';
import { giftMessages } from '@app/core/param/records/talks';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { MailRewards } from '../mailbox/mail-rewards';
import { type Answer, answerTo } from './answer';
import { AnswerField } from './answer-field';
import { Bubble } from './bubble';
import { fromAnswer, fromMail, fromThread, type Message } from './message';

/** A gift with its message, the answer to one, or all that two people have written to each other with their gifts. */
@Component({
  selector: 'app-mail-recv',
  imports: [AnswerField, Bubble, IonButton, IonContent, IonFooter, IonHeader, ListNote, PageBar, TranslatePipe],
  templateUrl: './gift-message.html',
  styleUrl: './gift-message.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class MailRecvPage extends Page<'mail-recv'> {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly rewards = inject(MailRewards);
  private readonly injector = inject(Injector);

  protected readonly mail = this.record.data;
  protected readonly isGift = this.record.flg === giftMessages.gift;
  protected readonly isReply = this.record.flg === giftMessages.answer;

  protected readonly messages = new OffsetFeed<Message>({
    load: () => (this.mail ? this.loadMail(this.mail) : this.loadThread()),
    key: (message) => message,
    pageSize: Infinity,
  });
  /** While the person writes. */
  protected readonly answering = signal<Editing<Answer> | undefined>(undefined);
  /** What they have sent. */
  protected readonly answer = signal<Message | undefined>(undefined);
  protected readonly waits = computed(() => !!this.mail && !this.mail().deleted && !this.answering());

  constructor() {
    super();
    void this.messages.more();
  }

  private async loadMail(mail: Live<Mail>) {
    const { idx, createddate } = mail();
    const opened = await this.httpSendProvider.send_postbox_info(this.me(), Number(idx));
    if (refused(opened)) throw new CallFailure('refused');
    // Another phone may have been faster.
    if (opened.deleted) mail.update((now) => ({ ...now, deleted: now.deleted || 2 }));
    return [fromMail(opened, createddate)];
  }

  private async loadThread() {
    const { lists } = await this.httpSendProvider.send_sponsor_msg_list(this.me(), Number(this.record.data2?.targetid), 0);
    return lists.map((row) => fromThread(row, this.me()));
  }

  protected doGiftRecv(done: TextKey) {
    return this.rewards.collect(this.mail!, 2, done);
  }

  protected doGiftReply() {
    const editing = runInInjectionContext(this.injector, () => answerTo(this.mail!(), (earlier) => this.finish(earlier)));
    this.answering.set(editing);
  }

  /** The answer is there; only then the star pieces are collected. If that fails, they can be collected by themselves. */
  private finish(earlier?: Parameters<typeof fromThread>[0]) {
    const answer = earlier ? fromThread(earlier, this.me()) : fromAnswer(this.answering()!.form, this.datahelperProvider.getMyName());
    this.answer.set(answer);
    this.answering.set(undefined);
    void this.doGiftRecv(earlier ? 'Gift_Reply_Before' : 'Postbox_Reply_And_Recv_Done');
  }

  private me() {
    return this.datahelperProvider.getMyAcctId();
  }
}
