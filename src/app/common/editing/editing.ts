import { DestroyRef, inject } from '@angular/core';
import { type Reply, refused } from '@app/core/api/command';
import { CallFailure, claim } from '@app/core/api/calls';
import { Deed } from '@app/core/api/deed';
import { printOf } from '@app/core/api/trace';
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
  /** Lists learn that it is there. */
  added?: (written: W) => unknown;
  /** The person has written something else since then, still in the same editor: corrects it. Without it, that is another one. */
  correct?: (idx: number, written: W) => Promise<Reply>;
  /** There can be no other one: it counts, whatever is written by now. */
  only?: (idx: number) => unknown;
};

type Steps<F extends Form> = {
  /** What is written is kept under this name until it is sent: the route, and the number of what is changed there. */
  editor: string;
  /** Something that exists is changed here, and fetched anew when nobody knows whether the changes have arrived. */
  changes?: { renew: () => Promise<unknown> };
  folder: UploadFolder;
  form: () => F;
  /** What the form begins with, whatever draft is there. */
  begin?: (form: F) => unknown;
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
  private readonly page = inject(DestroyRef);
  private readonly road;
  private readonly changes;
  private readonly deed?: Deed<Written<F>, Arrived, number>;
  readonly form: F;
  /** Nothing changes from the tap until the editor closes, or until the person may try again. */
  readonly locked;

  constructor(private readonly steps: Steps<F>) {
    const { editor, folder, arrival, changes } = steps;
    this.road = new UploadRoad(folder);
    this.locked = this.road.sending.asReadonly();
    this.changes = changes && new Changes(editor, () => inBackground(changes.renew));
    this.form = this.changes?.form(steps.form) ?? this.drafts.open(editor, steps.form, { begin: steps.begin });
    if (!arrival) return;
    this.deed = this.deedOf(arrival);
    void this.lookBack(this.deed, arrival);
  }

  async send() {
    if (this.form.missing().length) return;
    const { editor, notice, refusals, atOnce, arrival, send, sent } = this.steps;
    let written: Written<F>;
    const command = async (names: StoredNames<string>) => {
      written = { ...(await this.form.written()), ...names } as Written<F>;
      const reply = await (this.deed ? this.deed.do(written) : send(written, this.changes?.risked));
      if (!reply) throw new CallFailure('refused');
      // At once: whoever closes the app while the media host is still busy has sent it all the same.
      if (!refused(reply)) this.drafts.forget(editor);
      return reply;
    };
    const isDone = !!(await this.road.send({ notice, files: this.form.files(), command, refusals, atOnce }));
    this.changes?.tried(isDone);
    if (!isDone) return;
    arrival?.added?.(written!);
    sent(written!);
  }

  /** The person closes the editor, perhaps while it still sends. What is new stays begun. */
  giveUp() {
    this.changes?.giveUp();
  }

  /** Nobody knows whether the changes that were sent have arrived. */
  unsettled() {
    return !!this.changes?.unsettled();
  }

  private deedOf({ list, by, correct, only }: Arrival<Written<F>>) {
    const { editor, send } = this.steps;
    return new Deed<Written<F>, Arrived, number>(editor, {
      before: async () => Math.max(0, ...(await list()).map(({ idx }) => idx)),
      send: async (written) => ((await this.drafts.isSent(editor)) ? { result: 200 } : send(written)),
      find: async (written, before) => {
        const isIt = (made: Made) => by.every((name) => printOf(made[name as never]) === (written[name as never] ?? printOf('')));
        const made = (await list()).find((one) => one.idx > before && isIt(one));
        return made && { result: 200, idx: made.idx };
      },
      draft: () => this.drafts.touched(editor),
      follow: ({ made: { idx = 0 }, isHere }, written) => {
        if (!only) return !isHere || !correct || correct(idx, written);
        this.drafts.forget(editor);
        return void only(idx);
      },
    });
  }

  /** Whoever comes back to what has arrived begins anew. Without a network it stays, and is looked for when it is sent. */
  private async lookBack(deed: NonNullable<typeof this.deed>, { added, only }: Arrival<Written<F>>) {
    const { editor, form, begin } = this.steps;
    const touched = this.drafts.touched(editor);
    if (!touched) return;
    const earlier = await deed.arrived(({ draft }) => draft === touched).catch((failure) => claim(failure, 'nobody'));
    // Whoever sends it again meanwhile hears of it there, and whoever has left when they come back.
    if (!earlier || this.locked() || this.page.destroyed) return;
    added?.((await this.form.written()) as Written<F>);
    if (only) only(earlier.made.idx!);
    else this.utilHelper.presentToastLong('Arrived_Before', 'middle');
    // What they have written meanwhile is another one.
    if (this.drafts.touched(editor) !== touched) return;
    this.drafts.empty(this.form, form);
    begin?.(this.form);
    await deed.end(earlier);
  }
}
