import { inject, signal } from '@angular/core';
import { Editing, type Written } from '@app/common/editing/editing';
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

  missing(): readonly TextKey[] {
    return this.text.valid() ? [] : ['Letter_Text'];
  }

  files() {
    return { image: { photos: this.photos() } };
  }

  /** The one text that the team reads: what it is about, and who writes with what, stands there too. */
  written(): { comment: string } | Promise<{ comment: string }> {
    return { comment: this.text.value() };
  }
}

type Sending<L extends Letter> = {
  editor: string;
  form: () => L;
  send: (letter: Written<L> & { acctid: number; nicknm: string }) => Promise<Reply>;
  sent: () => unknown;
};

/** The way of a letter to the team, in whose name it goes, and the answer that it has arrived. */
export const letterToTeam = <L extends Letter>({ editor, form, send, sent }: Sending<L>) => {
  const [param, utilHelper] = [inject(ParamProvider), inject(UtilHelper)];
  const { getMyAcctId, getMyName } = inject(DatahelperProvider);
  return new Editing<L>({
    editor,
    folder: 'report',
    form,
    send: (letter) => send({ acctid: getMyAcctId(), nicknm: getMyName(), ...letter }),
    sent: () => {
      utilHelper.presentToast('REPORT_DONE', 'middle');
      param.new_badge.notify_refresh.set(1);
      void param.callNotify();
      sent();
    },
  });
};
