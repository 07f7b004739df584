import { computed, inject, signal } from '@angular/core';
import { type Observable, skip, type Subscription } from 'rxjs';
import { isDone } from '../api/command';
import { HttpSendProvider } from '../api/http-send';
import type { OneTalk } from '../param/records/talks';
import { DatahelperProvider } from '../session/datahelper';
import { FireBaseService } from './firebase-service';
import { type Letter, Letters } from './letters';
import { type MessageRow, PaginationService } from './pagination-service';
import { hiddenMark, type Participant, partnerIn, photoMark } from './talk';

const typed = (text: string) => ([photoMark, hiddenMark].includes(text) ? text.slice(1, -1) : text);

type Photo = { picture: string; width: number; height: number };

/** What a talk shows of a message. It stands there from the tap on, also while it waits. */
export type Said = Pick<MessageRow, 'id' | 'acctid' | 'msg' | 'photo' | 'width' | 'height' | 'timestamp' | 'hide_opt' | 'waiting'> & {
  /** The same photo on this phone. */
  preview?: string;
};

/**
 * A talk with somebody, as its page uses it. What is written stands in `messages` at once; it is `waiting` until it has
 * arrived, and goes out when there is a network:
 *
 *     protected readonly talk = new Conversation(this.record.data!);
 *
 *     ionViewWillEnter → this.talk.open()          ionViewWillLeave → this.talk.close()
 *     this.talk.write(text)                        // a refused one stands in `letters`, for its writer to take back
 */
export class Conversation {
  private readonly fbs = inject(FireBaseService);
  private readonly letters = inject(Letters);
  private readonly page = inject(PaginationService);
  private readonly datahelper = inject(DatahelperProvider);
  private readonly httpSendProvider = inject(HttpSendProvider);

  private readonly me: Participant = { acctid: this.datahelper.getMyAcctId(), uid: this.datahelper.uid };
  readonly peer: Participant & { nicknm: string; image: string };
  readonly pairid: string;

  private readonly rows = signal<readonly MessageRow[]>([]);
  /** What was written here, until the back end shows it. */
  private readonly mine = computed(() => this.letters.all().filter(({ pairid }) => pairid === this.pairid));
  /** The oldest first, and what still waits after all. */
  readonly messages = computed((): Said[] => {
    const mine = new Map(this.mine().map((letter) => [letter.id, letter]));
    const rows = this.rows().map((row): Said => {
      // One's own photo doesn't disappear for a moment when it has arrived.
      const { picture: preview } = mine.get(row.id) ?? {};
      mine.delete(row.id);
      return preview ? { ...row, preview } : row;
    });
    const others = [...mine.values()];
    const arrived = [...rows, ...others.filter(({ end }) => end === 'arrived').map(asSaid)].sort((a, b) => a.timestamp - b.timestamp);
    return [...arrived, ...others.filter(({ end }) => !end).map(asSaid)];
  });
  /** Whether `loadOlder` may bring more. */
  readonly hasOlder = this.page.hasMore;
  /** Whether the back end has said what stands here. */
  readonly hasBegun = this.page.hasBegun;
  /** Nobody has said anything yet, as far as the back end knows. */
  readonly isEmpty = computed(() => this.page.hasBegun() && !this.messages().length);

  private stream?: Observable<MessageRow[]>;
  private reading?: Subscription;
  private readUpTo = 0;

  constructor(partner: NonNullable<OneTalk['data']>) {
    this.peer = 'id' in partner ? this.peerIn(partner) : this.known(partner);
    this.pairid = 'id' in partner ? partner.id : this.fbs.createPairId(this.me.uid, this.peer.uid);
  }

  open() {
    this.page.init('chats', 'msgs', 'timestamp', this.pairid, this.fbs.now());
    this.stream = this.page.data$;
    // Whoever comes back finds what stood there until the first answer.
    this.reading = this.stream.pipe(skip(1)).subscribe((rows) => this.rows.set(rows));
    this.datahelper.cur_chat_pairid = this.pairid;
  }

  close() {
    this.reading?.unsubscribe();
    // Another talk, opened over this one, has begun already.
    if (this.page.data$ !== this.stream) return;
    // The back end shows these by itself now.
    const shown = new Set(this.rows().map(({ id }) => id));
    this.letters.take(this.pairid, ({ id, end }) => end === 'arrived' && shown.has(id));
    this.page.reset();
    this.page.unsubscribe();
    this.datahelper.cur_chat_pairid = '';
  }

  /** Answers whether it worked; it may be tried again. */
  loadOlder = () => this.page.more();

  isMine = ({ acctid }: Pick<MessageRow, 'acctid'>) => acctid === this.me.acctid;

  /** Everything that stands here counts as read. One's own messages do by themselves. */
  markRead() {
    const newest = newestOf(this.rows().filter((row) => !this.isMine(row)));
    if (newest <= this.readUpTo) return;
    this.readUpTo = newest;
    this.fbs
      .addChatReadTime(this.pairid, this.me.uid, newestOf(this.rows()))
      .catch((error) => console.warn('talk not marked as read', error));
  }

  /** The promise is kept once the back end has it; nobody needs to wait for that. */
  write = (text: string) => this.send({ msg: typed(text) });
  /** A photo of this phone. */
  writePhoto = (photo: Photo) => this.send({ msg: photoMark, ...photo });

  /** Both see then that something was deleted. Answers whether it worked. */
  async hide({ id }: Pick<MessageRow, 'id'>) {
    const isHidden = isDone(await this.httpSendProvider.send_chat_hide(this.me.acctid, this.pairid, id, 'chats'));
    if (isHidden) this.page.hide(id);
    return isHidden;
  }

  /** Takes this person out of the talk. Nobody needs to wait for that. */
  async leave() {
    const { acctid, uid } = this.me;
    this.letters.leave(this.pairid);
    await this.fbs.removeChatOneUsr(this.pairid, acctid, uid).catch((error) => console.warn('talk not left for good', error));
  }

  private send(said: Pick<Letter, 'msg'> & Partial<Photo>) {
    const me = { ...this.me, nicknm: this.datahelper.getMyName(), image: this.datahelper.getMyMainAvatar() };
    const { pairid, peer } = this;
    const id = this.fbs.newMessageId(pairid);
    return this.letters.send({ id, pairid, me, peer, photo: '', timestamp: this.fbs.now(), ...said });
  }

  private peerIn(talk: Extract<OneTalk['data'], { id: string }>) {
    const uid = talk.id.split('-').find((one) => one !== this.me.uid) ?? '';
    return { uid, ...partnerIn(talk, this.me.acctid) };
  }

  private known({ acctid, uid, nicknm = '', image }: Exclude<NonNullable<OneTalk['data']>, { id: string }>) {
    return { acctid: Number(acctid), uid: String(uid), nicknm, image: String(image?.[0] ?? '') };
  }
}

const newestOf = (rows: readonly MessageRow[]) => Math.max(0, ...rows.map(({ timestamp }) => timestamp));

const asSaid = ({ id, me, msg, photo, picture, width, height, timestamp, end }: Letter): Said => ({
  id, acctid: me.acctid, msg, photo: photo || picture || '', preview: photo && picture, width, height, timestamp, waiting: !end,
});
