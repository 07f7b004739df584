import { inject, Injectable, signal } from '@angular/core';
import { typed } from '@app/device/keyboard';
import { Shelf } from '@app/device/shelf';
import { wait } from '@app/device/wait';
import { Hosted } from '@app/hosted/hosted';
import { filter, firstValueFrom, Subject } from 'rxjs';
import { DatahelperProvider } from '../session/datahelper';
import { alerts } from '../ui/popup-kinds';
import { UtilHelper } from '../ui/util-helper';
import { FireBaseService } from './firebase-service';
import { PhotoStore } from './photo-store';
import { type Message, type Participant, photoMark, type Talk } from './talk';
import { TalkList } from './talk-list';

type Writer = Participant & { nicknm: string; image: string };

/** A message on its way, and whatever its talk needs to begin with it. */
export type Letter = Pick<Message, 'msg' | 'photo' | 'width' | 'height'> & {
  /** That of the message which it becomes: however often it is sent, it arrives once. */
  id: string;
  pairid: string;
  me: Writer;
  peer: Writer;
  /** A photo of this phone. It goes into the media host first. */
  picture?: string;
  /** When it was written; once it has arrived, its place in the talk. */
  timestamp: number;
  /** Without it, the letter still waits. A refused one belongs to whoever has written it, who may change it. */
  end?: 'arrived' | 'refused' | 'photo not stored';
  /** The person knows that it didn't get through. */
  isKnown?: boolean;
};

export const isPhoto = ({ msg }: Letter) => msg === photoMark;

/** Those of one talk begin alike. */
const keyOf = ({ pairid, id }: Letter) => `${pairid} ${id}`;

const again = 1000;
/** So many go out together. */
const together = 10;
/** A try that takes longer is lost. */
const patience = 10_000;
/** How long a photo may hold up what was written after it. */
const holding = 10_000;
/** How long somebody who leaves waits for what they have written. */
const farewell = 3000;

const refusals = ['permission-denied', 'invalid-argument'];

const late = () => wait(patience).then(() => Promise.reject(new Error('no answer')));

/**
 * What this person has written in their talks and the back end doesn't have yet, also from an earlier run of the app. In each
 * talk it goes out in its order; only a photo that takes long is passed. A message is placed when it arrives, after all that
 * stands there by then: what had to wait for the network is new to its reader.
 */
@Injectable({ providedIn: 'root' })
export class Letters {
  private readonly fbs = inject(FireBaseService);
  private readonly list = inject(TalkList);
  private readonly datahelper = inject(DatahelperProvider);
  private readonly photos = inject(PhotoStore);
  private readonly utilHelper = inject(UtilHelper);

  /** In the order in which they were written. */
  readonly all = signal<readonly Letter[]>([]);
  /** The same on this phone, with those of other tabs, until they have arrived. */
  private readonly shelf = new Shelf<Letter>('zelvoria-letters');
  /** The ids of those that arrive. */
  private readonly arrivals = new Subject<string>();
  /** The talks in which something is going out. */
  private readonly busy = new Set<string>();
  /** Those that this person has left since they wrote there. */
  private readonly left = new Set<string>();
  /** Photos that hold up nothing any more. */
  private readonly slow = new Set<string>();
  /** Whether the person is being told that photos don't get through, and when they have read it last. */
  private isTelling = false;
  private told = 0;

  constructor() {
    inject(Hosted).person$.pipe(filter((person) => !person)).subscribe(() => this.drop(''));
    this.shelf.onDropped((beginnings) => this.remove(beginnings));
  }

  /** Sends what an earlier run of the app had to leave. */
  async goOn() {
    const left = (await this.kept()).filter((letter) => !this.now(letter));
    this.all.update((all) => [...left, ...all]);
    for (const letter of left) this.begin(letter);
    this.tell();
  }

  /** The promise is kept once the back end has it; nobody needs to wait for that. */
  send(letter: Letter): Promise<unknown> {
    const arrival = firstValueFrom(this.arrivals.pipe(filter((id) => id === letter.id)));
    this.left.delete(letter.pairid);
    this.all.update((all) => [...all, letter]);
    void this.shelf.keep(keyOf(letter), letter);
    this.begin(letter);
    return arrival;
  }

  /** Drops those of a talk that `which` names, and answers them. */
  take(pairid: string, which: (letter: Letter) => boolean) {
    const taken = this.all().filter((letter) => letter.pairid === pairid && which(letter));
    if (taken.length) this.drop(...taken.map(keyOf));
    return taken;
  }

  /** This person leaves a talk, and nothing more goes there. */
  leave(pairid: string) {
    this.left.add(pairid);
    this.drop(`${pairid} `);
  }

  /** Whether some haven't gone out yet, in any tab. */
  areWaiting = async () => [...this.all(), ...(await this.kept())].some(({ end }) => !end);

  /** The moment when all has gone out; whoever wants to leave doesn't wait for long. */
  async lastOnes() {
    const end = Date.now() + farewell;
    while ((await this.areWaiting()) && Date.now() < end) await wait(100);
  }

  private begin(letter: Letter) {
    if (isPhoto(letter) && !letter.photo && !letter.end) void this.store(letter);
    void this.deliver(letter.pairid);
  }

  private async store(letter: Letter) {
    const goOn = () => void this.deliver(letter.pairid);
    void wait(holding).then(() => this.slow.add(keyOf(letter))).then(goOn);
    const name = await this.photos.store(() => this.now(letter)?.picture);
    if (name) this.change(letter, { photo: this.datahelper.getChatUrlFromAws(name) });
    else this.change(letter, { end: 'photo not stored', isKnown: letter.timestamp < this.told });
    goOn();
    this.tell();
  }

  /** One word for all photos that were written until it was read, wherever the person is. Unread, it comes again at the next start. */
  private tell() {
    const news = () => this.all().filter(({ end, isKnown }) => end === 'photo not stored' && !isKnown);
    if (this.isTelling || !news().length) return;
    this.isTelling = true;
    const read = () => {
      this.isTelling = false;
      this.told = this.fbs.now();
      for (const letter of news()) this.change(letter, { isKnown: true });
    };
    void typed().then(() => this.utilHelper.alertShow(alerts.uploadFailed, undefined, read));
  }

  private async deliver(pairid: string) {
    if (this.busy.has(pairid)) return;
    this.busy.add(pairid);
    let most = together;
    for (let letters = this.next(pairid, most); letters.length; letters = this.next(pairid, most)) most = await this.post(letters);
    this.busy.delete(pairid);
  }

  /** What goes out next, all at once. */
  private next(pairid: string, most: number) {
    const waiting = this.all().filter((letter) => letter.pairid === pairid && !letter.end);
    const isReady = (letter: Letter) => !isPhoto(letter) || !!letter.photo;
    const held = waiting.findIndex((letter) => !isReady(letter) && !this.slow.has(keyOf(letter)));
    return waiting.slice(0, held < 0 ? undefined : held).filter(isReady).slice(0, most);
  }

  /** Answers how many may go next. */
  private async post(letters: Letter[]) {
    try {
      const places = await Promise.race([this.say(letters), late()]);
      letters.forEach((letter, k) => {
        this.change(letter, { end: 'arrived', timestamp: places[k] });
        this.arrivals.next(letter.id);
      });
    } catch (error) {
      const { code = '' } = error as { code?: string };
      if (!refusals.includes(code)) await wait(again);
      // The others may be welcome.
      else if (letters.length > 1) return 1;
      else this.change(letters[0], { end: 'refused' });
    }
    return together;
  }

  /** Answers their places in the talk. */
  private async say(letters: Letter[]) {
    const [first] = letters;
    const messages = letters.map(({ id, me: { acctid, nicknm, image }, msg, photo, width, height }) => ({
      id, data: { acctid, nicknm, msg, image, photo, ...(width && height && { width, height }) },
    }));
    const places = await this.fbs.addChatMsgDoc({ talk: `chats/${first.pairid}`, first: talkOf(first), messages });
    if (this.left.has(first.pairid)) this.stayAway(first).catch((error) => console.warn('talk not left again', error));
    return places;
  }

  /** What was on its way when its writer left the talk has brought them back. They stay only for what they haven't read. */
  private async stayAway({ pairid, me: { acctid, uid } }: Letter) {
    const talk = await this.fbs.getChatOneUsr(pairid);
    if (talk && !this.list.hasNews(uid, talk)) await this.fbs.removeChatOneUsr(pairid, acctid, uid);
  }

  /** Nothing where its writer has left meanwhile, the talk or the phone. */
  private now = (letter: Letter) => this.all().find((one) => keyOf(one) === keyOf(letter));

  private change(letter: Letter, news: Partial<Letter>) {
    const now = this.now(letter);
    if (!now) return;
    const changed = { ...now, ...news };
    this.all.update((all) => all.map((one) => (one === now ? changed : one)));
    const key = keyOf(changed);
    void (changed.end === 'arrived' ? this.shelf.drop(key) : this.shelf.keep(key, changed));
  }

  private async kept() {
    const letters = await this.shelf.all();
    return letters.filter(({ me }) => me.uid === this.datahelper.uid);
  }

  /** Leaves none whose keys begin so. */
  private drop(...beginnings: string[]) {
    this.remove(beginnings);
    void this.shelf.drop(...beginnings);
  }

  private remove(beginnings: string[]) {
    this.all.update((all) => all.filter((letter) => !beginnings.some((one) => keyOf(letter).startsWith(one))));
  }
}

/** A talk as its first message makes it. */
export const talkOf = ({ me, peer, msg, timestamp }: Letter) => ({
  users: [me.acctid, peer.acctid],
  uids: [me.uid, peer.uid],
  nicknm_pair: { [me.acctid]: me.nicknm, [peer.acctid]: peer.nicknm },
  image_pair: { [me.acctid]: me.image, [peer.acctid]: peer.image },
  last_nicknm: me.nicknm,
  last_msg: msg,
  last_date: timestamp,
}) satisfies Talk;
