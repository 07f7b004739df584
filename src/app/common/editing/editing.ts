import { inject } from '@angular/core';
import type { Reply } from '@app/core/api/command';
import type { TextKey } from '@app/core/language/text-key';
import type { UploadFolder } from '../media/upload';
import { Unsent } from './unsent';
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

type Steps<F extends Form> = {
  /** What is written is kept under this name until it is sent: the route, and the number of what is changed there. */
  editor: string;
  folder: UploadFolder;
  form: () => F;
  /** What the person reads meanwhile. */
  notice?: TextKey;
  send: (written: Written<F>) => Promise<Reply>;
  /** Where nothing may be made twice: whether a send that was never answered has arrived. */
  hasArrived?: (written: Written<F>) => Promise<boolean>;
  refusals?: Refusals;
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
  private readonly unsent = inject(Unsent);
  private readonly road;
  readonly form: F;
  /** Nothing changes from the tap until the editor closes, or until the person may try again. */
  readonly locked;

  constructor(private readonly steps: Steps<F>) {
    this.road = new UploadRoad(steps.folder);
    this.locked = this.road.sending.asReadonly();
    this.form = this.unsent.open(steps.editor, steps.form);
  }

  async send() {
    if (this.form.missing().length) return;
    const { editor, notice, refusals, sent } = this.steps;
    let written: Written<F>;
    const command = async (names: StoredNames<string>) => {
      const words = await this.form.written();
      written = { ...words, ...names } as Written<F>;
      return this.deliver(written, JSON.stringify(words));
    };
    if (!(await this.road.send({ notice, files: this.form.files(), command, refusals }))) return;
    this.unsent.forget(editor);
    sent(written!);
  }

  private deliver(written: Written<F>, words: string) {
    const { editor, send, hasArrived } = this.steps;
    if (!hasArrived) return send(written);
    const lostReply = async () => ((await hasArrived(written)) ? { result: 200 } : undefined);
    return this.unsent.sends.send(`${editor} ${words}`, () => send(written), lostReply);
  }
}
