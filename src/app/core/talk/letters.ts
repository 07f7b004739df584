import { inject, Injectable, Injector, signal } from '@angular/core';
import { recall, remember, remembered } from '@app/device/memory';
import { wait } from '@app/device/wait';
import { Hosted } from '@app/hosted/hosted';
import { filter } from 'rxjs';
import { DatahelperProvider } from '../session/datahelper';
import { FireBaseService } from './firebase-service';
import { PHOTO_STORE } from './photo-store';
import type { Message, Participant, Talk } from './talk';

type Writer = Participant & { nicknm: string; image: string };

/** A message on its way, and whatever its talk needs to begin with it. */
export type Letter = Pick<Message, 'msg' | 'photo' | 'width' | 'height'> & {
  /** That of the message which it becomes: however often it is sent, it arrives once. */
  id: string;
  pairid: string;
  me: Writer;
  peer: Writer;
  /** A photo of this phone, which goes into the media host first. */
  picture?: string;
  /** The place of the newest message that its writer had seen there. */
  newest: number;
  /** When it was written; once it has arrived, its place in the talk. */
  timestamp: number;
  /** Without it, the letter still waits. A refused one belongs to whoever has written it, who may change it. */
  end?: 'arrived' | 'refused' | 'photo not stored';
};

const shelf = 'talk.letter ';
const keyOf = ({ id, pairid }: Letter) => `${shelf}${id} ${pairid}`;

const again = 1000;
/** So many go out together. */
const together = 10;
/** A try that takes longer is lost. */
const patience = 10_000;
/** How long the media host may take to make the sizes that talks show. */
const preparing = 3500;
/** How long somebody who leaves waits for what they have written. */
const farewell = 3000;

const refusals = ['permission-denied', 'invalid-argument'];

const late = () => wait(patience).then(() => Promise.reject(new Error('no answer')));

/**
 * What this person has written in their talks and the back end doesn't have yet, also from an earlier run of the app. In each
 * talk it goes out in its order. A message is placed when it arrives, after all that stands there by then: what had to wait for
 * the network is new to its reader.
 */
@Injectable({ providedIn: 'root' })
export class Letters {
  private readonly hosted = inject(Hosted);
  private readonly fbs = inject(FireBaseService);
  private readonly datahelper = inject(DatahelperProvider);
  private readonly injector = inject(Injector);

  /** In the order in which they were written. */
  readonly all = signal<readonly Letter[]>([]);
  /** What keeps the promise of each letter. */
  private readonly arrivals = new Map<string, () => void>();
  /** The names that the media host gives to the photos of letters. */
  private readonly names = new Map<string, Promise<string | undefined>>();
  /** The talks in which something is going out. */
  private readonly busy = new Set<string>();

  constructor() {
    this.hosted.person$.pipe(filter((person) => !person)).subscribe(() => this.forget());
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
    remember(keyOf(letter), letter);
    this.all.update((all) => [...all, letter]);
    this.begin(letter);
    return arrival;
  }

  /** Drops those of a talk that `which` names, and answers them. */
  take(pairid: string, which: (letter: Letter) => boolean = () => true) {
    const taken = this.all().filter((letter) => letter.pairid === pairid && which(letter));
    for (const letter of taken) remember(keyOf(letter), undefined);
    if (taken.length) this.all.update((all) => all.filter((letter) => !taken.includes(letter)));
    return taken;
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

  private forget() {
    for (const key of remembered(shelf)) remember(key, undefined);
    this.all.set([]);
  }

  private begin(letter: Letter) {
    if (letter.end) return;
    // Several photos are stored side by side.
    if (letter.picture) this.names.set(letter.id, this.store(letter.picture));
    void this.deliver(letter.pairid);
  }

  private async store(picture: string) {
    const prepared = wait(preparing);
    const name = await this.injector.get(PHOTO_STORE)(picture).catch(() => undefined);
    if (name) await prepared;
    return name;
  }

  private async deliver(pairid: string) {
    if (this.busy.has(pairid)) return;
    this.busy.add(pairid);
    for (let letters = this.next(pairid); letters.length; letters = this.next(pairid)) await this.post(letters);
    this.busy.delete(pairid);
  }

  /** What goes out next, all at once. A photo goes alone. */
  private next(pairid: string) {
    const waiting = this.all().filter((letter) => letter.pairid === pairid && !letter.end);
    const photo = waiting.findIndex(({ picture }) => picture);
    return waiting.slice(0, photo < 0 ? together : photo || 1);
  }

  private async post(letters: Letter[]): Promise<void> {
    const [first] = letters;
    const name = await this.names.get(first.id);
    if (first.picture && !name) return this.settle(first, { end: 'photo not stored' });
    const photo = name ? this.datahelper.getChatUrlFromAws(name) : '';
    try {
      const places = await Promise.race([this.say(letters, photo), late()]);
      letters.forEach((letter, k) => {
        this.settle(letter, { end: 'arrived', photo, timestamp: places[k] });
        this.arrivals.get(letter.id)?.();
      });
    } catch (error) {
      const { code = '' } = error as { code?: string };
      if (!refusals.includes(code)) return wait(again);
      // The others may be welcome.
      if (letters.length > 1) return this.post([first]);
      this.settle(first, { end: 'refused' });
    }
  }

  private settle(letter: Letter, news: Partial<Letter>) {
    // Its writer may have left meanwhile, the talk or the phone.
    if (!this.all().includes(letter)) return;
    const settled = { ...letter, ...news };
    remember(keyOf(letter), settled.end === 'arrived' ? undefined : settled);
    this.all.update((all) => all.map((one) => (one === letter ? settled : one)));
  }

  /** Answers their places in the talk. */
  private say(letters: Letter[], photo: string) {
    const [first] = letters;
    const messages = letters.map(({ id, me: { acctid, nicknm, image }, msg, width, height }) => ({
      id, data: { acctid, nicknm, msg, image, photo, ...(width && height && { width, height }) },
    }));
    const seen = Math.max(...letters.map(({ newest }) => newest));
    return this.fbs.addChatMsgDoc({ talk: `chats/${first.pairid}`, first: talkOf(first), messages, uid: first.me.uid, seen });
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
