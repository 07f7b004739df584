import { inject, Injectable, signal } from '@angular/core';
import { dropOldFiles, findFile, keepFile } from '@app/device/files';
import { recall, remember, remembered } from '@app/device/memory';
import { wait } from '@app/device/wait';
import { Hosted } from '@app/hosted/hosted';
import { filter } from 'rxjs';
import { DatahelperProvider } from '../session/datahelper';
import { UtilHelper } from '../ui/util-helper';
import { FireBaseService } from './firebase-service';
import { PhotoStore } from './photo-store';
import { type Message, type Participant, photoMark, type Talk } from './talk';

type Writer = Participant & { nicknm: string; image: string };

/** A message on its way, and whatever its talk needs to begin with it. */
export type Letter = Pick<Message, 'msg' | 'photo' | 'width' | 'height'> & {
  /** That of the message which it becomes: however often it is sent, it arrives once. */
  id: string;
  pairid: string;
  me: Writer;
  peer: Writer;
  /** A photo's address on this phone. It goes into the media host first. */
  picture?: string;
  /** It lies among the phone's files. Beside the words there is room for a photo or two, and only until then. */
  isFiled?: boolean;
  /** When it was written; once it has arrived, its place in the talk. */
  timestamp: number;
  /** Without it, the letter still waits. A refused one belongs to whoever has written it, who may change it. */
  end?: 'arrived' | 'refused' | 'photo not stored';
  /** The person knows that it didn't get through. */
  isKnown?: boolean;
};

export const isPhoto = ({ msg }: Letter) => msg === photoMark;

const shelf = 'talk.letter ';
const keyOf = ({ id, pairid }: Letter) => `${shelf}${id} ${pairid}`;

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
  private readonly hosted = inject(Hosted);
  private readonly fbs = inject(FireBaseService);
  private readonly datahelper = inject(DatahelperProvider);
  private readonly photos = inject(PhotoStore);
  private readonly utilHelper = inject(UtilHelper);

  /** In the order in which they were written. */
  readonly all = signal<readonly Letter[]>([]);
  /** What keeps the promise of each letter. */
  private readonly arrivals = new Map<string, () => void>();
  /** Photos that hold up nothing any more. */
  private readonly late = new Set<string>();
  /** Whether the person is being told that photos don't get through, and when they have read it last. */
  private isTelling = false;
  private told = 0;
  /** The talks in which something is going out. */
  private readonly busy = new Set<string>();
  /** Those that this person has left since they wrote there. */
  private readonly left = new Set<string>();

  constructor() {
    this.hosted.person$.pipe(filter((person) => !person)).subscribe(() => this.forget());
    // Another tab has sent it, or dropped it.
    addEventListener('storage', ({ key, newValue }) => {
      if (!newValue) this.all.update((all) => all.filter((letter) => keyOf(letter) !== key));
    });
  }

  /** Sends what an earlier run of the app had to leave. */
  goOn() {
    const known = this.all().map(keyOf);
    const left = this.kept().filter((letter) => !known.includes(keyOf(letter)));
    this.all.update((all) => [...left, ...all]);
    for (const letter of left) this.begin(letter);
  }

  /** The promise is kept once the back end has it; nobody needs to wait for that. */
  send(letter: Letter) {
    const arrival = new Promise<void>((resolve) => this.arrivals.set(letter.id, resolve));
    this.left.delete(letter.pairid);
    this.keep(letter);
    this.all.update((all) => [...all, letter]);
    this.begin(letter);
    return arrival;
  }

  /** Drops those of a talk that `which` names, and answers them. */
  take(pairid: string, which: (letter: Letter) => boolean = () => true) {
    const taken = this.all().filter((letter) => letter.pairid === pairid && which(letter));
    if (taken.length) this.all.update((all) => all.filter((letter) => !taken.includes(letter)));
    this.drop(...taken.map(keyOf));
    return taken;
  }

  /** Leaves nothing of a talk, or of any, in other tabs neither. */
  forget(pairid = '') {
    const goes = (key: string) => !pairid || key.endsWith(` ${pairid}`);
    this.all.update((all) => all.filter((letter) => !goes(keyOf(letter))));
    this.drop(...remembered(shelf).filter(goes));
    this.left.add(pairid);
  }

  /** Whether some haven't gone out yet, in any tab. */
  areWaiting = () => this.kept().some(({ end }) => !end);

  /** The moment when all has gone out; whoever wants to leave doesn't wait for long. */
  async lastOnes() {
    const end = Date.now() + farewell;
    while (this.areWaiting() && Date.now() < end) await wait(100);
  }

  /** What this phone holds of this person's, whichever tab sends it. */
  private kept() {
    const letters = remembered(shelf).map((key) => recall<Letter>(key));
    return letters.filter((letter): letter is Letter => letter?.me?.uid === this.datahelper.uid);
  }

  private begin(letter: Letter) {
    if (isPhoto(letter)) void this.prepare(letter);
    void this.deliver(letter.pairid);
  }

  private async prepare(letter: Letter) {
    const { picture, isFiled } = letter;
    if (isFiled) this.change(letter, { picture: await findFile(keyOf(letter)).catch(() => undefined) });
    else if (picture) void this.file(letter, picture);
    if (!letter.end && !letter.photo) await this.store(letter);
    this.tell();
  }

  private async file(letter: Letter, picture: string) {
    const isFiled = await keepFile(keyOf(letter), picture).then(() => true, () => false);
    this.change(letter, { isFiled });
  }

  private async store(letter: Letter) {
    const goOn = () => void this.deliver(letter.pairid);
    void wait(holding).then(() => this.late.add(keyOf(letter))).then(goOn);
    const name = await this.photos.store(() => this.now(letter)?.picture);
    if (name) this.change(letter, { photo: this.datahelper.getChatUrlFromAws(name) });
    else this.change(letter, { end: 'photo not stored', isKnown: letter.timestamp < this.told });
    goOn();
  }

  /** One word for all photos that were written until it was read, wherever the person is. Unread, it comes again at the next start. */
  private tell() {
    const news = () => this.all().filter(({ end, isKnown }) => end === 'photo not stored' && !isKnown);
    if (this.isTelling || !news().length) return;
    this.isTelling = true;
    this.utilHelper.alertShow(1002, undefined, () => {
      this.isTelling = false;
      this.told = this.fbs.now();
      for (const letter of news()) this.change(letter, { isKnown: true });
    });
  }

  /** Photos go with their letters. */
  private drop(...keys: string[]) {
    for (const key of keys) remember(key, undefined);
    dropOldFiles().catch((error) => console.warn('photos not dropped', error));
  }

  private async deliver(pairid: string) {
    if (this.busy.has(pairid)) return;
    this.busy.add(pairid);
    for (let letters = this.next(pairid); letters.length; letters = this.next(pairid)) await this.post(letters);
    this.busy.delete(pairid);
  }

  /** What goes out next, all at once. */
  private next(pairid: string) {
    const waiting = this.all().filter((letter) => letter.pairid === pairid && !letter.end);
    const isReady = (letter: Letter) => !isPhoto(letter) || !!letter.photo;
    const held = waiting.findIndex((letter) => !isReady(letter) && !this.late.has(keyOf(letter)));
    return waiting.slice(0, held < 0 ? undefined : held).filter(isReady).slice(0, together);
  }

  private async post(letters: Letter[]): Promise<void> {
    try {
      const places = await Promise.race([this.say(letters), late()]);
      letters.forEach((letter, k) => {
        this.change(letter, { end: 'arrived', timestamp: places[k] });
        this.arrivals.get(letter.id)?.();
      });
      this.stayAway(letters[0]).catch((error) => console.warn('talk not left again', error));
    } catch (error) {
      const { code = '' } = error as { code?: string };
      if (!refusals.includes(code)) return wait(again);
      // The others may be welcome.
      if (letters.length > 1) return this.post(letters.slice(0, 1));
      this.change(letters[0], { end: 'refused' });
    }
  }

  /** What was on its way when its writer left the talk has brought them back. They stay only for what they haven't read. */
  private async stayAway({ pairid, me: { acctid, uid } }: Letter) {
    const talk = this.left.has(pairid) && (await this.fbs.getChatOneUsr(pairid));
    if (talk && Number(talk[uid]) >= Number(talk.last_date)) await this.fbs.removeChatOneUsr(pairid, acctid, uid);
  }

  private change(letter: Letter, news: Partial<Letter>) {
    const now = this.now(letter);
    // Its writer may have left meanwhile, the talk or the phone.
    if (!now) return;
    const changed = { ...now, ...news };
    this.all.update((all) => all.map((one) => (one === now ? changed : one)));
    this.keep(changed);
  }

  private now = (letter: Letter) => this.all().find((one) => keyOf(one) === keyOf(letter));

  private keep(letter: Letter) {
    const key = keyOf(letter);
    if (letter.end === 'arrived') return this.drop(key);
    remember(key, { ...letter, picture: undefined });
    // Where there is no room for it, the next start at least knows of it.
    if (letter.picture && !letter.isFiled) remember(key, letter);
  }

  /** Answers their places in the talk. */
  private say(letters: Letter[]) {
    const [first] = letters;
    const messages = letters.map(({ id, me: { acctid, nicknm, image }, msg, photo, width, height }) => ({
      id, data: { acctid, nicknm, msg, image, photo, ...(width && height && { width, height }) },
    }));
    return this.fbs.addChatMsgDoc({ talk: `chats/${first.pairid}`, first: talkOf(first), messages });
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
