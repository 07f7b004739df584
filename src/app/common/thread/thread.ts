import { inject, signal } from '@angular/core';
import { oneAtATime } from '@app/core/api/calls';
import type { Reply } from '@app/core/api/command';
import { ListRecords } from '@app/core/api/list-records';
import type { RowOf } from '@app/core/api/layout';
import { SendOnce } from '@app/core/api/send-once';
import { ParamProvider } from '@app/core/param/param';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import { hideKeyboard } from '@app/device/keyboard';
import { filled } from '../forms/rules';
import { asWritten, Translator } from '../translate';
import { type Options, OptionSheet } from '../ui/option-sheet';
import { type Comment, inThreads, preparedComments, threadOf } from './comments';

/** What comments stand under: a story, an entry, an article. */
export type ThreadSource = {
  load: () => Promise<RowOf<typeof ListRecords.CommentRow>[]>;
  /** Sends a comment; the page adds what it is said to. */
  create: (said: Said) => Promise<Reply<{ idx?: number }>>;
  remove: (idx: number) => Promise<Reply>;
  /** Comments go to this person, who may delete all of them; 0 is nobody. */
  owner: () => number;
  /** The page's own count follows. */
  added: (comment: Comment) => void;
  deleted: (comment: Comment) => void;
};

export type Said = { acctid: number; nicknm: string; comment: string; toacctid: number; toidx: number };

/** The thread that was answered is gone. */
const gone = 336;

/**
 * Comments with replies one level deep. A page makes one, `thread = new Thread(source)`, and shows it with
 * `<app-thread>`; `<app-thread-field>` writes.
 */
export class Thread {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly translator = inject(Translator);
  private readonly param = inject(ParamProvider);
  private readonly sheet = inject(OptionSheet);

  readonly rows = signal<readonly Comment[]>([]);
  readonly state = signal<'loading' | 'failed' | 'ready'>('loading');
  readonly sending = signal(false);
  readonly text = signal('');
  /** The comment that is being answered. */
  readonly answering = signal<Comment | undefined>(undefined);

  private readonly sends = new SendOnce();

  constructor(private readonly source: ThreadSource) {}

  async load() {
    this.state.set('loading');
    try {
      const { lists } = ListRecords.CommentRow.fromJson(await this.source.load());
      this.rows.set(inThreads(preparedComments(lists, this.datahelperProvider)));
      this.state.set('ready');
    } catch {
      this.state.set('failed');
    }
  }

  /** Sends what was typed, once. Only what has arrived leaves the field. */
  send() {
    return oneAtATime(this.sending, () => this.say(this.text(), this.answering()));
  }

  private async say(comment: string, to?: Comment) {
    if (!filled(comment)) return;
    const { getMyAcctId, getMyName, getMyMainAvatar, getDateStringWithoutTZAgo } = this.datahelperProvider;
    const [acctid, nicknm, toidx] = [getMyAcctId(), getMyName(), to ? threadOf(to) : 0];
    const toacctid = Number(to?.acctid ?? this.source.owner());
    const { result = 200, idx } = await this.sends.send(
      `${comment} to ${toidx}`,
      () => this.source.create({ acctid, nicknm, comment, toacctid, toidx }),
      () => this.find({ acctid, comment, toidx }),
    );
    hideKeyboard();
    if (result === gone) {
      this.utilHelper.presentToast('COMMENT_DELETED_INFO', 'middle');
      this.answering.set(undefined);
    }
    if (result !== 200 || !idx) return;
    const date = getDateStringWithoutTZAgo(Date.now());
    const own = { idx, acctid, nicknm, comment, toacctid, toidx, date, image: [getMyMainAvatar()], tonm: to?.nicknm };
    this.rows.update((rows) => inThreads([...rows, own]));
    this.text.set('');
    this.answering.set(undefined);
    this.source.added(own);
  }

  /** A comment that has come without a word: it is among those that this page doesn't know. */
  private async find(said: Pick<Said, 'acctid' | 'comment' | 'toidx'>) {
    const known = this.rows().map(({ idx }) => idx);
    const { lists } = ListRecords.CommentRow.fromJson(await this.source.load());
    const own = ({ acctid, comment, toidx }: typeof said) =>
      Number(acctid) === said.acctid && comment === said.comment && Number(toidx) === said.toidx;
    const found = lists.find((row) => own(row) && !known.includes(row.idx));
    return found && { result: 200, idx: found.idx };
  }

  /** Users answer what others wrote. */
  mayAnswer({ acctid }: Comment) {
    return this.datahelperProvider.acct_type() === 'usr' && this.me() > 0 && !this.datahelperProvider.isMe(acctid);
  }

  answer(comment?: Comment) {
    this.utilHelper.btnFeedback(2);
    this.answering.set(comment);
  }

  options(comment: Comment) {
    if (!this.me()) return;
    const mine = this.datahelperProvider.isMe(comment.acctid);
    const options: Options = {
      ...((mine || this.datahelperProvider.isMe(this.source.owner())) && { DELETE: () => this.delete(comment) }),
      ...(!mine && { REPORT: () => this.report(comment) }),
      ...(this.mayAnswer(comment) && { Post_Replyto: () => this.answer(comment) }),
      [comment.trans ? 'Original' : 'Translate']: () => this.translate(comment),
    };
    void this.sheet.open(options);
  }

  async translate(comment: Comment) {
    this.update(comment, await this.translator.toggle(comment, 'comment'));
  }

  private async delete(comment: Comment) {
    const { result } = await this.source.remove(comment.idx);
    if (result !== 200) return this.utilHelper.alertShow(0, this.me());
    this.update(comment, (now) => ({ ...now, deleted: true }));
    this.source.deleted(comment);
  }

  private report(comment: Comment) {
    return this.param.openPage('util/report', { tagtype: 8, data: asWritten(comment, 'comment'), prev_page: 'post' });
  }

  private update({ idx }: Comment, change: (now: Comment) => Comment) {
    this.rows.update((rows) => rows.map((row) => (row.idx === idx ? change(row) : row)));
  }

  private me() {
    return this.datahelperProvider.getMyAcctId();
  }
}
