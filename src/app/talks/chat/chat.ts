import { afterRenderEffect, ChangeDetectionStrategy, Component, computed, inject, untracked, viewChild } from '@angular/core';
import { Page } from '@app/common/page/page';
import { Avatar } from '@app/common/ui/avatar';
import { Name } from '@app/common/ui/name';
import { OptionSheet } from '@app/common/ui/option-sheet';
import { PageBar } from '@app/common/ui/page-bar';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { reported } from '@app/core/param/records/settings';
import { FcmProvider } from '@app/core/push/fcm';
import type { PushMessage } from '@app/core/push/push-message';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { Conversation } from '@app/core/talk/conversation';
import { FireBaseService } from '@app/core/talk/firebase-service';
import { questions } from '@app/core/ui/popup-kinds';
import { inSight } from '@app/device/lifecycle';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { Partners } from '../partners';
import { linesOf } from './lines';
import { MessageActions } from './message-actions';
import { MessageList } from './message-list';
import { Writer } from './writer';
import { Writings } from './writing';

/** Two people write to each other. */
@Component({
  selector: 'app-chat',
  imports: [Avatar, IonContent, IonFooter, IonHeader, IonSpinner, MessageList, Name, PageBar, TranslatePipe, Writer],
  templateUrl: './chat.html',
  styleUrl: './chat.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ChatPage extends Page<'chat'> {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly fbs = inject(FireBaseService);
  private readonly fcm = inject(FcmProvider);
  private readonly partners = inject(Partners);
  private readonly sheet = inject(OptionSheet);
  protected readonly ass = AppAssets;

  protected readonly talk = new Conversation(this.record.data!);
  protected readonly peer = computed(() => this.partners.of(this.talk.peer, this.isHere));
  protected readonly writing = inject(Writings).in(this.talk.pairid);
  protected readonly actions = new MessageActions(this.talk, () => !this.writing.photo());
  protected readonly lines = computed(() => linesOf(this.talk.messages(), this.talk.isMine, !this.talk.hasOlder()));

  private readonly list = viewChild(MessageList);

  /** The person has gone for good. */
  private isLeft = false;
  /** From then on, nobody calls it about other talks. */
  private emptySlots?: () => void;
  /** A message of another talk that they want to see. */
  private other_chat_res?: PushMessage;

  constructor() {
    super();
    const { acctid, nicknm, image: face } = this.talk.peer;
    // Whoever comes from a profile or an order brings what the account says.
    if (!('id' in this.record.data!) && nicknm) this.partners.learn(acctid, { nicknm, face });
    afterRenderEffect(() => {
      this.talk.messages();
      inSight();
      this.list()?.hasNews();
      untracked(() => this.read());
    });
  }

  override ionViewWillEnter() {
    super.ionViewWillEnter();
    this.param.new_badge.chat_all.set(0);
    this.emptySlots = this.param.fill({
      chatpush_callback: ({ res }) => this.doRefreshPush(res),
      chatpush_callback2: ({ res }) => this.doRefreshPush2(res),
    });
    this.talk.open();
  }

  override ionViewWillLeave() {
    super.ionViewWillLeave();
    this.emptySlots?.();
    this.read();
    this.talk.close();
    this.datahelperProvider.setReadChatList(this.talk.pairid, Date.now());
    this.param.new_badge.chat_all.set(0);
    // Other talks may have something new. Their list looks for itself.
    if (this.prev !== 'tab/activ') this.fbs.init_fb_chat();
  }

  async ionViewDidLeave() {
    const { id } = this.other_chat_res ?? {};
    this.other_chat_res = undefined;
    const talk = id && (await this.fbs.getChatOneUsr(id).catch(() => undefined));
    if (talk) void this.param.openPage('chat', { data: { ...talk, id }, prev_page: 'tab/msg' });
  }

  protected popMsgOption() {
    if (this.datahelperProvider.getMyAcctId()) void this.sheet.open({ MSG_EXIT: () => this.exit(), CS_Report: () => this.report() });
  }

  private async exit() {
    if (!(await this.utilHelper.agrees(questions.leaveTalk))) return;
    this.isLeft = true;
    void this.talk.leave();
    await this.close();
  }

  private report() {
    const data = { toid: this.talk.peer.acctid, nicknm: this.peer().nicknm };
    return this.param.openPage('util/report', { tagtype: reported.talkPartner, data, prev_page: 'msg/chat' });
  }

  /** What is on the screen has been read, unless another page lies over it. */
  private read() {
    if (inSight() && this.isHere() && !this.isLeft && !this.list()?.hasNews()) this.talk.markRead();
  }

  /** A message of another talk shows in a banner of its own: its tap leads from talk to talk. */
  private doRefreshPush({ id }: PushMessage) {
    if (id !== this.talk.pairid) this.fcm.showBanner('see2');
  }

  private doRefreshPush2(res: PushMessage) {
    this.other_chat_res = res;
    void this.close();
  }
}
