import { computed, effect, inject, Injector, runInInjectionContext, signal, untracked, type WritableSignal } from '@angular/core';
import { oneAtATime } from '@app/core/api/calls';
import { type Reply, refused } from '@app/core/api/command';
import { Deed } from '@app/core/api/deed';
import { HttpSendProvider } from '@app/core/api/http-send';
import { printOf } from '@app/core/api/trace';
import { ParamProvider } from '@app/core/param/param';
import { reported } from '@app/core/param/records/settings';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { seoulText } from '@app/core/session/seoul-time';
import { alerts } from '@app/core/ui/popup-kinds';
import { UtilHelper } from '@app/core/ui/util-helper';
import { hideKeyboard } from '@app/device/keyboard';
import { filled } from '../forms/rules';
import { Loading } from '../lists/loading';
import { asWritten, Translator } from '../translate';
import { type Options, OptionSheet } from '../ui/option-sheet';
import { type Comment, type CommentRecord, comments, inThreads, preparedComments, type Texts, threadOf } from './comments';

/** What comments or questions stand under: a story, an entry, an article, an audition. */
export type ThreadSource = {
  /** Comes and goes with its thread: text and replies under one thing never reach another. */
  about: object;
  /** Tells it from all others: "story 12". */
  name: string;
  /** Questions are answered by who is asked, and may be private. */
  kind?: 'comments' | 'questions';
  texts?: Texts;
  load: () => Promise<readonly CommentRecord[]>;
  /** Sends a comment; the page adds what it is said to. */
  create: (said: Said) => Promise<Created>;
  remove: (idx: number) => Promise<Reply>;
  /** Comments go to this person, who may delete all of them; 0 is nobody. */
  owner: () => number;
  /** The page's own count follows. */
  added: (comment: Pick<Comment, 'toidx'>) => void;
  deleted?: (comment: Comment) => void;
  /** So many are there, also of those that others have written or that got lost on their way back. */
  counted?: (comments: number) => void;
};

type Created = Reply<{ idx?: number }>;
/** `hideflg` goes with questions only. */
type Said = { acctid: number; nicknm: string; comment: string; toacctid: number; toidx: number; hideflg?: number };

/** The thread that was answered is gone. */
const gone = 336;
const [open, secret] = [1, 2];

/**
 * Comments with replies one level deep. A page makes one, `thread = new Thread(source)`, and shows it with
 * `<app-thread>`; `<app-thread-field>` writes.
 */
export class Thread {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly translator = inject(Translator);
  private readonly param = inject(ParamProvider);
  private readonly sheet = inject(OptionSheet);

  readonly rows = signal<readonly Comment[]>([]);
  private readonly loading = new Loading();
  readonly state = this.loading.state.asReadonly();
  readonly sending = signal(false);
  readonly text = signal('');
  /** The comment that is being answered. */
  readonly answering = signal<Comment | undefined>(undefined);
  /** Someone is writing a question. */
  readonly asking = signal(false);
  /** Whether the next question or answer is for its reader's eyes only. */
  readonly isPrivate = signal(true);
  /** What the reader has said just now. */
  readonly latest = signal<Comment | undefined>(undefined);

  private readonly source: WritableSignal<ThreadSource>;
  readonly kind = computed(() => this.source().kind ?? 'comments');
  readonly texts = computed(() => this.source().texts ?? comments);
  /** Users comment at any time. Questions and answers have a field only while someone writes one. */
  readonly mayWrite = computed(() =>
    this.kind() === 'questions' ? this.asking() || !!this.answering() : this.datahelperProvider.acct_type() === 'usr',
  );
  private readonly all = signal(false);
  readonly shown = computed(() => (this.all() ? this.rows() : this.rows().slice(0, this.texts().atFirst)));

  private readonly injector = inject(Injector);
  private deed;

  constructor(source: ThreadSource) {
    this.source = signal(source);
    this.deed = this.deedOn(source);
    // What is private came blank for a guest. Whoever signs in here reads their own.
    let reader = this.me();
    effect(() => {
      const isAnother = this.me() && this.me() !== reader;
      reader = this.me();
      if (isAnother && this.kind() === 'questions') void untracked(() => this.load());
    });
  }

  /** After a lost reply, other words are another comment. */
  private deedOn({ name, load, create, added }: ThreadSource) {
    const deed = () =>
      new Deed<Said, Created, number>(`says on ${name}`, {
        send: (said) => create(said),
        brings: 'idx',
        before: async () => Math.max(0, ...(this.state() === 'ended' ? this.rows() : await load()).map(({ idx }) => idx)),
        find: async ({ acctid, comment, toidx }, before) => {
          const isIt = (row: CommentRecord) => Number(row.acctid) === acctid && printOf(row.comment) === comment && Number(row.toidx) === toidx;
          const found = (await load()).find((row) => row.idx > before && isIt(row));
          return found && { result: 200, idx: found.idx };
        },
        // The one that had arrived stands there too, and its writer sees it.
        follow: ({ what, isHere }) => {
          if (isHere) added(what);
          void this.load();
          return true;
        },
      });
    return runInInjectionContext(this.injector, deed);
  }

  /** Turns to what is on screen now, and loads what is said about it. What still comes for another subject goes nowhere. */
  show(source: ThreadSource) {
    if (source.about !== this.source().about) {
      this.rows.set([]);
      this.text.set('');
      this.stopWriting();
      this.all.set(false);
      this.deed = this.deedOn(source);
    }
    this.source.set(source);
    return this.load();
  }

  load() {
    const { load, counted } = this.source();
    const known = this.rows().map(({ idx }) => idx);
    return this.loading.run(async (ask) => {
      const received = preparedComments(await ask(load, known.length > 0), this.kind());
      // What was said while the list was on its way isn't in it.
      const listed = received.map(({ idx }) => idx);
      const said = this.rows().filter(({ idx }) => !known.includes(idx) && !listed.includes(idx));
      this.arrange([...received, ...said]);
      counted?.(this.rows().length);
      return 'ended';
    });
  }

  /** Sends what was typed, once. Only what has arrived leaves the field. */
  send() {
    return oneAtATime(this.sending, () => this.say(this.text(), this.answering()));
  }

  private async say(comment: string, to?: Comment) {
    if (!filled(comment)) return;
    this.httpSendProvider.askAgain();
    const source = this.source();
    const said = this.saying(comment, to);
    const reply = await this.deed.do(said);
    hideKeyboard();
    if (!reply) return;
    const { result, idx } = reply;
    const isSaid = !refused(reply);
    const stays = source === this.source();
    // Who is asked may have begun to answer somebody else meanwhile.
    const ends = stays && to === this.answering();
    if (ends && (isSaid || result === gone)) this.stopWriting();
    if (!isSaid || !idx) return this.utilHelper.presentToast(result === gone ? this.texts().gone : 'NETWORK_DATA_ERR', 'middle');
    const ddate = seoulText(Date.now());
    const isListed = this.rows().some((row) => row.idx === idx);
    const own = { ...said, idx, ddate, image: [this.datahelperProvider.getMyMainAvatar()], tonm: to?.nicknm };
    if (stays) {
      // An earlier try may have come with the list already.
      this.arrange([...this.rows().filter((row) => row.idx !== idx), own]);
      this.showAll();
      if (ends || this.text() === comment) this.text.set('');
      this.latest.set(own);
    }
    if (!isListed) source.added(own);
  }

  private saying(comment: string, to?: Comment): Said {
    const { getMyAcctId, getMyName } = this.datahelperProvider;
    return {
      acctid: getMyAcctId(),
      nicknm: getMyName(),
      comment,
      toidx: to ? threadOf(to) : 0,
      toacctid: Number(to?.acctid ?? this.source().owner()),
      ...(this.kind() === 'questions' && { hideflg: this.isPrivate() ? secret : open }),
    };
  }

  private arrange(comments: readonly Comment[]) {
    this.rows.set(inThreads(comments, this.texts().first));
  }

  /** Users answer what others wrote; questions are answered by who was asked. */
  mayAnswer({ acctid, toidx }: Comment) {
    if (!this.me() || this.datahelperProvider.isMe(acctid)) return false;
    return this.kind() === 'questions' ? !toidx && this.isOwner() : this.datahelperProvider.acct_type() === 'usr';
  }

  /** Private words are for who wrote them, who is asked, and who is answered. What the one who is asked writes first is for all. */
  mayRead(comment: Comment) {
    const { acctid, toacctid, toidx } = comment;
    if (!this.isSecret(comment) || this.isOwner() || this.datahelperProvider.isMe(acctid)) return true;
    return toidx ? this.datahelperProvider.isMe(toacctid) : Number(acctid) === Number(this.source().owner());
  }

  /** Whether only some may read it: an answer is for who asked, and a question if its writer wants that. */
  isSecret({ toidx, hideflg }: Comment) {
    return this.kind() === 'questions' && (!!toidx || Number(hideflg) !== open);
  }

  answer(comment: Comment) {
    this.utilHelper.btnFeedback();
    // What was begun for another question is no answer to this one.
    if (this.kind() === 'questions' && comment !== this.answering()) this.text.set('');
    this.answering.set(comment);
    this.isPrivate.set(comment.hideflg !== open);
  }

  /** Writes on its own, to nobody in particular; a question's field goes. */
  stopWriting() {
    this.answering.set(undefined);
    this.asking.set(false);
  }

  showAll() {
    this.all.set(true);
  }

  hasOptions({ acctid, deleted }: Comment) {
    if (!this.me() || deleted) return false;
    return this.kind() === 'comments' || this.isOwner() || this.datahelperProvider.isMe(acctid);
  }

  options(comment: Comment) {
    if (!this.hasOptions(comment)) return;
    const mine = this.datahelperProvider.isMe(comment.acctid);
    const others: Options = {
      ...(!mine && { REPORT: () => this.report(comment) }),
      ...(this.mayAnswer(comment) && { Post_Replyto: () => this.answer(comment) }),
      [comment.trans ? 'Original' : 'Translate']: () => this.translate(comment),
    };
    void this.sheet.open({
      ...((mine || this.isOwner()) && { DELETE: () => this.delete(comment) }),
      ...(this.kind() === 'comments' && others),
    });
  }

  async translate(comment: Comment) {
    this.update(comment, await this.translator.toggle(comment, 'comment'));
  }

  private async delete(comment: Comment) {
    const source = this.source();
    if (refused(await source.remove(comment.idx))) return this.utilHelper.alertShow(alerts.failed, this.me());
    this.update(comment, (now) => ({ ...now, deleted: true }));
    source.deleted?.(comment);
  }

  private report(comment: Comment) {
    return this.param.openPage('util/report', { tagtype: reported.comment, data: asWritten(comment, 'comment'), prev_page: 'post' });
  }

  private update({ idx }: Comment, change: (now: Comment) => Comment) {
    this.rows.update((rows) => rows.map((row) => (row.idx === idx ? change(row) : row)));
  }

  private isOwner() {
    return this.datahelperProvider.isMe(this.source().owner());
  }

  private me() {
    return this.datahelperProvider.getMyAcctId();
  }
}
