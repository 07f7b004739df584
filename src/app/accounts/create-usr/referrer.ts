import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input, signal, viewChild } from '@angular/core';
import type { Field } from '@app/common/forms/field';
import { Timers } from '@app/common/page/timers';
import { faces } from '@app/common/records/pictures';
import { Avatar } from '@app/common/ui/avatar';
import { SearchField } from '@app/common/ui/search-field';
import { busyWhile } from '@app/core/api/calls';
import { HttpSendProvider } from '@app/core/api/http-send';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { closeCircle } from 'ionicons/icons';

type Friend = { acctid: number; nicknm: string; image?: string };

const byNickname = 1;
const mostHits = 5;

/** Finds the user who told the newcomer about the community. */
@Component({
  selector: 'app-referrer',
  imports: [Avatar, IonIcon, SearchField, TranslatePipe],
  templateUrl: './referrer.html',
  styleUrl: './referrer.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Referrer {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly timers = new Timers();
  private readonly bar = viewChild(SearchField);
  private asked = '';

  /** Takes the nickname. */
  readonly field = input.required<Field>();
  readonly locked = input(false, { transform: booleanAttribute });

  protected readonly friend = signal<Friend | undefined>(undefined);
  protected readonly friend_list = signal<readonly Friend[] | undefined>(undefined);

  constructor() {
    addIcons({ closeCircle });
    this.timers.after(400, () => void this.bar()?.focus());
  }

  protected sendSearchFriend(keyword: string) {
    void busyWhile(this.search(keyword));
  }

  private async search(keyword: string) {
    this.asked = keyword;
    const { lists } = await this.httpSendProvider.send_account_search_usr(byNickname, 0, 0, keyword);
    if (keyword !== this.asked) return;
    const hits = lists.slice(0, mostHits);
    this.friend_list.set(hits.map(({ acctid, nicknm, avatar }) => ({ acctid, nicknm, image: faces(avatar)?.[0] })));
  }

  protected selectFriend(friend: Friend) {
    if (this.locked()) return;
    this.friend.set(friend);
    this.friend_list.set(undefined);
    this.field().value.set(friend.nicknm);
  }

  protected removeFriend() {
    if (this.locked()) return;
    this.friend.set(undefined);
    this.field().value.set('');
  }
}
