import { computed, inject, signal } from '@angular/core';
import { type Observable, skip, type Subscription } from 'rxjs';
import { HttpSendProvider } from '../api/http-send';
import type { OneTalk } from '../param/records/talks';
import { DatahelperProvider } from '../session/datahelper';
import { FireBaseService } from './firebase-service';
import { type MessageRow, PaginationService } from './pagination-service';
import { type Participant, partnerIn } from './talk';

/** What a message with a photo says; nobody can type it. */
export const photoMark = '(Photo)';

type Size = { width: number; height: number };

/** Whoever writes has read what comes within this time. */
const readAhead = 60_000;

/**
 * A talk with somebody, as its page uses it. What is written stands in `messages` at once; it is `waiting` until it has
 * arrived, and goes out when there is a network:
 *
 *     protected readonly talk = new Conversation(this.record.data!);
 *
 *     ionViewWillEnter → this.talk.open()          ionViewWillLeave → this.talk.close()
 *     this.talk.write(text).catch(() => …)         // refused: the text belongs into the field again
 */
export class Conversation {
  private readonly fbs = inject(FireBaseService);
  private readonly page = inject(PaginationService);
  private readonly datahelper = inject(DatahelperProvider);
  private readonly httpSendProvider = inject(HttpSendProvider);

  private readonly me: Participant = { acctid: this.datahelper.getMyAcctId(), uid: this.datahelper.uid };
  readonly peer: Participant & { nicknm: string; image: string };
  readonly pairid: string;

  private readonly rows = signal<readonly MessageRow[]>([]);
  /** The oldest first. */
  readonly messages = computed(() => [...this.rows()].sort((a, b) => a.timestamp - b.timestamp));
  /** Whether `loadOlder` may bring more. */
  readonly hasOlder = this.page.hasMore;
  /** Nobody has said anything yet, as far as the back end knows. */
  readonly isEmpty = computed(() => this.page.hasBegun() && !this.rows().length);

  private stream?: Observable<MessageRow[]>;
  private reading?: Subscription;
  private readUpTo = 0;
  /** As far as this phone knows: nobody waits for an answer to write. */
  private exists: boolean;

  constructor(partner: NonNullable<OneTalk['data']>) {
    this.exists = 'id' in partner;
    this.peer = 'id' in partner ? this.peerIn(partner) : this.known(partner);
    this.pairid = 'id' in partner ? partner.id : this.fbs.createPairId(this.me.uid, this.peer.uid);
  }

  open() {
    this.fbs.isExistChatDoument(this.pairid).then((exists) => (this.exists ||= exists), () => undefined);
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
    this.page.reset();
    this.page.unsubscribe();
    this.datahelper.cur_chat_pairid = '';
  }

  /** Answers whether it worked; it may be tried again. */
  loadOlder = () => this.page.more();

  isMine = ({ acctid }: Pick<MessageRow, 'acctid'>) => acctid === this.me.acctid;

  /** Everything that stands here counts as read. */
  markRead() {
    const newest = this.messages().at(-1)?.timestamp ?? 0;
    if (newest <= this.readUpTo) return;
    this.readUpTo = newest;
    this.fbs.addChatReadTime(this.pairid, this.me.uid, newest).catch((error) => console.warn('talk not marked as read', error));
  }

  write = (text: string) => this.send(text === photoMark ? 'Photo' : text, '');
  /** A photo that the media store has under this name. */
  writePhoto = (file: string, size?: Size) => this.send(photoMark, this.datahelper.getChatUrlFromAws(file), size);

  /** Both see then that something was deleted. Answers whether it worked. */
  async hide({ id }: Pick<MessageRow, 'id'>) {
    const { result } = await this.httpSendProvider.send_chat_hide(this.me.acctid, this.pairid, id, 'chats');
    if (result === 200) this.page.hide(id);
    return result === 200;
  }

  /** Takes this person out of the talk. Whoever leaves last takes it away. */
  async leave() {
    const { acctid, uid } = this.me;
    const left = this.fbs.removeChatOneUsr(this.pairid, acctid, uid);
    const talk = await this.fbs.getChatOneUsr(this.pairid).catch(() => undefined);
    const gone = talk && !talk.users?.length ? this.fbs.deleteChatOneDoc(this.pairid) : undefined;
    Promise.all([left, gone]).catch((error) => console.warn('talk not left for good', error));
  }

  /** Done once the back end has it; nobody needs to wait for that. */
  private async send(msg: string, photo: string, size?: Size) {
    const read = this.fbs.now() + readAhead;
    this.readUpTo = read;
    const [join, begin] = [() => this.fbs.rejoin(this.pairid, [this.me, this.peer], read), () => this.begin(msg, read)];
    const [first, second] = this.exists ? [join, begin] : [begin, join];
    // The other one may have begun the talk meanwhile, or taken it away.
    first().catch(second).catch((error) => console.warn('talk not kept', error));
    this.exists = true;
    const { acctid } = this.me;
    const [nicknm, image] = [this.datahelper.getMyName(), this.datahelper.getMyMainAvatar()];
    await this.fbs.addChatMsgDoc(this.pairid, { acctid, nicknm, msg, image, photo, ...size });
  }

  private begin(last_msg: string, read: number) {
    const { me, peer } = this;
    const [nicknm, image] = [this.datahelper.getMyName(), this.datahelper.getMyMainAvatar()];
    return this.fbs.createChatDoc(this.pairid, {
      users: [me.acctid, peer.acctid],
      uids: [me.uid, peer.uid],
      nicknm_pair: { [me.acctid]: nicknm, [peer.acctid]: peer.nicknm },
      image_pair: { [me.acctid]: image, [peer.acctid]: peer.image },
      last_nicknm: nicknm,
      last_msg,
      last_date: this.fbs.now(),
      [me.uid]: read,
    });
  }

  private peerIn(talk: Extract<OneTalk['data'], { id: string }>) {
    const uid = talk.id.split('-').find((one) => one !== this.me.uid) ?? '';
    return { uid, ...partnerIn(talk, this.me.acctid) };
  }

  private known({ acctid, uid, nicknm = '', image }: Exclude<NonNullable<OneTalk['data']>, { id: string }>) {
    return { acctid: Number(acctid), uid: String(uid), nicknm, image: String(image?.[0] ?? '') };
  }
}
