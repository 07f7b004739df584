import { inject, signal } from '@angular/core';
import { Unsent } from '@app/common/editing/unsent';
import { type StoredNames, UploadRoad } from '@app/common/editing/upload-road';
import { Field } from '@app/common/forms/field';
import { lengthWithin } from '@app/common/forms/rules';
import type { Reply } from '@app/core/api/command';
import type { TextKey } from '@app/core/language/text-key';
import { ParamProvider } from '@app/core/param/param';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';

export const longest = 1000;

/** What a person writes to the team: some words, and a photo if they like. */
export class Letter {
  readonly text = new Field(lengthWithin(10, longest));
  readonly photos = signal<readonly string[]>([]);

  /** The names of what is still needed. */
  missing(): readonly TextKey[] {
    return this.text.valid() ? [] : ['Letter_Text'];
  }
}

/** The way of a letter to the team. What it is about, and who writes with what, goes into the one text that they read. */
export class LetterRoad<L extends Letter> {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly param = inject(ParamProvider);
  private readonly unsent = inject(Unsent);
  private readonly road = new UploadRoad('report');

  readonly letter: L;
  readonly sending = this.road.sending;

  /** What was written under the same `subject` and never sent is there again. */
  constructor(
    private readonly subject: string,
    make: () => L,
  ) {
    this.letter = this.unsent.open(subject, make);
  }

  /** Answers whether it was sent. */
  async send(comment: string, command: (form: object) => Promise<Reply>) {
    const { getMyAcctId, getMyName } = this.datahelperProvider;
    const form = { acctid: getMyAcctId(), nicknm: getMyName(), comment };
    const sent = await this.road.send({
      files: { image: { photos: this.letter.photos() } },
      command: ({ image }: StoredNames<'image'>) => command({ ...form, image }),
    });
    if (!sent) return false;
    this.unsent.forget(this.subject);
    this.utilHelper.presentToast('REPORT_DONE', 'middle');
    void this.param.callNotify();
    return true;
  }
}
