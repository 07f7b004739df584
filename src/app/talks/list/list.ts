import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { RowGhosts } from '@app/common/cards/row-ghosts';
import { NearRows } from '@app/common/lists/near-rows';
import { Page } from '@app/common/page/page';
import { EmptyNote } from '@app/common/ui/empty-note';
import { PageBar } from '@app/common/ui/page-bar';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { FireBaseService } from '@app/core/talk/firebase-service';
import { Letters, talkOf } from '@app/core/talk/letters';
import { partnerIn, type TalkRow } from '@app/core/talk/talk';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TalkRowView } from './talk-row';

/** So long after this page begins to come back, the talk that lay over it has ended. */
const talkEnds = 30;

/** Everybody with whom a person talks; whoever has written last stands first. */
@Component({
  selector: 'app-activ',
  imports: [EmptyNote, IonContent, IonHeader, NearRows, PageBar, RowGhosts, TalkRowView, TranslatePipe],
  templateUrl: './list.html',
  styleUrl: './list.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class TalkListPage extends Page {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly fbs = inject(FireBaseService);
  private readonly letters = inject(Letters);
  protected readonly ass = AppAssets;

  protected readonly talks = computed(() =>
    this.withLetters(this.datahelperProvider.getChatTab())
      .filter((talk) => partnerIn(talk, this.datahelperProvider.getMyAcctId()).acctid)
      .sort((a, b) => (b.last_date ?? 0) - (a.last_date ?? 0)),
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

  /** What still waits to go out may be what was written last, and the first that is said. */
  private withLetters(talks: readonly TalkRow[]) {
    const waiting = new Map(this.letters.all().filter(({ end }) => !end).map((letter) => [letter.pairid, letter]));
    const rows = new Map(talks.map((talk) => [talk.id, talk]));
    for (const [id, letter] of waiting) {
      if (letter.timestamp < Number(rows.get(id)?.last_date)) continue;
      const { last_msg, last_date, ...begun } = talkOf(letter);
      const last_datefm = this.datahelperProvider.getDateStringWithoutTZTimeline2(letter.timestamp);
      rows.set(id, { ...begun, ...rows.get(id), id, flg: '0', last_msg, last_date, last_datefm });
    }
    return [...rows.values()];
  }

  protected goMessage(talk: TalkRow) {
    if (!this.ui_didenter) return;
    const { getChatTab, setChatTab, setReadChatList } = this.datahelperProvider;
    this.utilHelper.btnFeedback();
    setChatTab(getChatTab().map((one) => (one.id === talk.id ? { ...one, newmark: 0 } : one)));
    setReadChatList(talk.id, Number(talk.last_date));
    void this.param.openPage('chat', { data: talk, prev_page: 'tab/activ' });
  }
}
