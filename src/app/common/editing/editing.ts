import { inject } from '@angular/core';
import { type Reply, refused } from '@app/core/api/command';
import { CallFailure, claim, oneAtATime } from '@app/core/api/calls';
import { Deed } from '@app/core/api/deed';
import { Deeds } from '@app/core/api/deeds';
import { printOf, type Trace, traceOf } from '@app/core/api/trace';
import { inBackground } from '@app/core/api/turns';
import type { TextKey } from '@app/core/language/text-key';
import { UtilHelper } from '@app/core/ui/util-helper';
import type { UploadFolder } from '../media/upload';
import { Changes } from './changes';
import { Drafts } from './drafts';
import { type Files, type Refusals, type StoredNames, UploadRoad } from './upload-road';

type Form = {
  /** The names of what is still needed. */
  missing: () => readonly TextKey[];
  /** Its files, by the fields of the command that name them. */
  files: () => Record<string, Files>;
  /** What the command carries besides. */
  written: () => object | Promise<object>;
};

/** All that a command carries of a form. */
export type Written<F extends Form> = Awaited<ReturnType<F['written']>> & StoredNames<keyof ReturnType<F['files']> & string>;

type Made = { idx: number };
type Arrived = Reply & Partial<Made>;

/** How a new thing is found that has arrived without a word, and what follows for it. */
type Arrival<W> = {
  /** The own things of this kind. */
  list: () => Promise<readonly Made[]>;
  /** The fields by which it is known. */
  by: readonly (keyof W & string)[];
  /** Something else is written by now, perhaps still in the same editor. Answers true if that goes out too, as it does without this. */
  follow?: (earlier: Made & { isHere: boolean }, written: W) => boolean | void | Promise<boolean | Reply>;
  /** Nothing but a new one of this kind shows that one has arrived. */
  kind?: string;
};

type Steps<F extends Form> = {
  /** What is written is kept under this name until it is sent: the route, and the number of what is changed there. */
  editor: string;
  /** Something that exists is changed here, and fetched anew when nobody knows whether the changes have arrived. */
  changes?: { renew: () => Promise<unknown> };
  folder: UploadFolder;
  form: () => F;
  /** What the person reads meanwhile. */
  notice?: TextKey;
  /** `risked` are the changed fields of which nobody knows whether the back end has them from an earlier try. */
  send: (written: Written<F>, risked?: Set<string>) => Promise<Reply>;
  /** Where nothing may be made twice. */
  arrival?: Arrival<Written<F>>;
  refusals?: Refusals;
  /** What was sent shows from this phone, so the person goes on at once. */
  atOnce?: boolean;
  /** Everything is there: says so and leaves. */
  sent: (written: Written<F>) => unknown;
};

/**
 * What the editors of stories, entries, auditions, highlights and notices have in common: a form that outlives them, and
 * the road from their button to the end.
 *
 *     protected readonly editing = new Editing({
 *       editor: 'highlight/add',
 *       folder: 'highlight',
 *       form: () => new HighlightForm(),
 *       send: (highlight) => this.httpSendProvider.send_highlight_create({ …, ...highlight }),
 *       sent: () => this.close(),
 *     });
 *
 * `<app-editor [editing]="editing">` stands around its fields.
 */
export class Editing<F extends Form> {
  private readonly drafts = inject(Drafts);
  private readonly utilHelper = inject(UtilHelper);
  private readonly road;
  private readonly deed;
  private readonly changes;
  /** What was begun before may have arrived without a word. */
  private isUnsure;
  readonly form: F;
  /** Nothing changes from the tap until the editor closes, or until the person may try again. */
  readonly locked;

  constructor(private readonly steps: Steps<F>) {
    const { editor, folder, arrival, changes } = steps;
    this.road = new UploadRoad(folder);
    this.locked = this.road.sending.asReadonly();
    const name = arrival?.kind ?? editor;
    this.deed = arrival && new Deed(name, { send: (written: Written<F>) => this.carry(written), ...lookFor(arrival) });
    this.form = this.drafts.open(editor, steps.form);
    this.changes = changes && new Changes(editor, () => inBackground(changes.renew));
    this.isUnsure = !!arrival && inject(Deeds).isOpen(name);
    if (this.isUnsure) void oneAtATime(this.road.sending, () => this.lookBack());
  }

  async send() {
    if (this.form.missing().length) return;
    const { editor, notice, refusals, atOnce, sent } = this.steps;
    let written: Written<F>;
    const command = async (names: StoredNames<string>) => {
      written = { ...(await this.form.written()), ...names } as Written<F>;
      const reply = (await this.arrived(written)) ?? (await (this.deed ? this.deed.do(written) : this.carry(written)));
      if (!reply) throw new CallFailure('refused');
      // At once: whoever closes the app while the media host is still busy has sent it all the same.
      if (!refused(reply)) this.drafts.forget(editor);
      return reply;
    };
    const isDone = !!(await this.road.send({ notice, files: this.form.files(), command, refusals, atOnce }));
    this.changes?.tried(isDone);
    if (isDone) sent(written!);
  }

  /** The person closes the editor, perhaps while it still sends. What is new stays begun. */
  giveUp() {
    this.changes?.giveUp();
  }

  /** Nobody knows whether the changes that were sent have arrived. */
  unsettled() {
    return !!this.changes?.unsettled();
  }

  /** Whoever comes back to what has arrived begins anew. Without a network it stays, and is looked for when it is sent. */
  private async lookBack() {
    const { arrival, form } = this.steps;
    const written = (await this.form.written()) as Written<F>;
    const made = await this.arrived(written).catch((failure) => claim(failure, 'nobody'));
    if (!made || (arrival?.follow && (await arrival.follow({ idx: made.idx!, isHere: false }, written)) !== true)) return;
    this.drafts.empty(this.form, form);
    this.utilHelper.presentToastLong('Arrived_Before', 'middle');
  }

  /** What stands here from before, if it has arrived. A file that was lost with the app doesn't make it something else. */
  private async arrived(written: object): Promise<Arrived | undefined> {
    if (!this.isUnsure) return undefined;
    const now = Object.entries(traceOf(written)).filter(([, value]) => value);
    const earlier = await this.deed?.arrived(undefined, (sent) => now.every(([name, value]) => value === sent[name as never]));
    this.isUnsure = false;
    return earlier?.made;
  }

  private async carry(written: Written<F>) {
    const { editor, arrival, send } = this.steps;
    const isElsewhere = arrival && !arrival.kind && (await this.drafts.isGone(editor));
    const sent = isElsewhere && (await lookFor(arrival).find(traceOf(written), []));
    return sent || send(written, this.changes?.risked);
  }
}

/** A new thing is one that wasn't among the own ones before, and reads as it was written. */
const lookFor = <W extends object>({ list, by, follow }: Arrival<W>) => ({
  before: async () => (await list()).map(({ idx }) => idx),
  find: async (written: Trace<W>, before: readonly number[]): Promise<Arrived | undefined> => {
    const isIt = (made: Made) => by.every((name) => printOf(made[name as never]) === (written[name as never] ?? printOf('')));
    const made = (await list()).find((one) => !before.includes(one.idx) && isIt(one));
    return made && { result: 200, idx: made.idx };
  },
  follow: ({ made, isHere }: { made: Arrived; isHere: boolean }, written: W) => !follow || follow({ idx: made.idx!, isHere }, written),
});
