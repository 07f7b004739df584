import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { PersonRow } from '@app/common/cards/person-row';
import { RowGhosts } from '@app/common/cards/row-ghosts';
import { NearRows } from '@app/common/lists/near-rows';
import { Page } from '@app/common/page/page';
import { EmptyNote } from '@app/common/ui/empty-note';
import { PageBar } from '@app/common/ui/page-bar';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { FireBaseService } from '@app/core/talk/firebase-service';
import { ownPicture } from '@app/core/talk/own-picture';
import type { TalkRow } from '@app/core/talk/talk';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

/** So long after this page begins to come back, the talk that lay over it has ended. */
const talkEnds = 30;

/** What the back end calls a last message that isn't a text. */
const marks: Partial<Record<string, TextKey>> = { '(Photo)': 'CHAT_IMG_ATTACH', '(DEL_MSG)': 'CHAT_MSG_DELETED' };

/** Everybody with whom a person talks; whoever has written last stands first. */
@Component({
  selector: 'app-activ',
  imports: [EmptyNote, IonContent, IonHeader, NearRows, PageBar, PersonRow, RowGhosts, TranslatePipe],
  templateUrl: './list.html',
  styleUrl: './list.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class TalkListPage extends Page {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly fbs = inject(FireBaseService);
  protected readonly ass = AppAssets;

  protected readonly talks = computed(() =>
    [...this.datahelperProvider.getChatTab()].sort((a, b) => (b.last_date ?? 0) - (a.last_date ?? 0)).map((talk) => this.shown(talk)),
  );
  protected readonly loaded = signal(false);

  constructor() {
    super();
    this.fbs.chat_callback = () => this.loaded.set(true);
    inject(DestroyRef).onDestroy(() => this.fbs.unsubscribe_all_chat());
  }

  override ionViewWillEnter() {
    super.ionViewWillEnter();
    this.timers.after(talkEnds, () => this.fbs.reinit_fb_chat());
  }

  private shown(talk: TalkRow) {
    const { id, nicknm_pair = {}, image_pair = {}, last_msg = '', last_nicknm, last_datefm: time, newmark } = talk;
    const { getMyAcctId, getMyName } = this.datahelperProvider;
    const peer = Object.keys(nicknm_pair).find((acctid) => Number(acctid) !== getMyAcctId()) ?? '';
    return {
      talk, id, time,
      name: nicknm_pair[peer] ?? '',
      face: ownPicture(image_pair[peer]),
      mark: marks[last_msg],
      line: last_msg,
      isNew: !!newmark && last_nicknm !== getMyName(),
    };
  }

  protected goMessage(talk: TalkRow) {
    if (!this.ui_didenter) return;
    const { getChatTab, setChatTab, setReadChatList } = this.datahelperProvider;
    this.utilHelper.btnFeedback(2);
    setChatTab(getChatTab().map((one) => (one.id === talk.id ? { ...one, newmark: 0 } : one)));
    setReadChatList(talk.id, Number(talk.last_date));
    void this.param.openPage('chat', { data: talk, colnm: 'chats', coltype: 0, prev_page: 'tab/activ' });
  }
}
