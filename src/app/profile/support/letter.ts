import { inject, signal } from '@angular/core';
import { Editing, type Written } from '@app/common/editing/editing';
import { Field } from '@app/common/forms/field';
import { lengthWithin } from '@app/common/forms/rules';
import type { Reply } from '@app/core/api/command';
import { HttpSendProvider } from '@app/core/api/http-send';
import { ListRecords } from '@app/core/api/list-records';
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
  /** The notification that says that such a letter has arrived. */
  confirmed: number;
  form: () => L;
  send: (letter: Written<L> & { acctid: number; nicknm: string }) => Promise<Reply>;
  sent: () => unknown;
};

/** The way of a letter to the team, in whose name it goes, and the answer that it has arrived. */
export const letterToTeam = <L extends Letter>({ editor, confirmed, form, send, sent }: Sending<L>) => {
  const [param, utilHelper] = [inject(ParamProvider), inject(UtilHelper)];
  const { getMyAcctId, getMyName } = inject(DatahelperProvider);
  const httpSendProvider = inject(HttpSendProvider);
  const notices = async () => ListRecords.NoticeTabRow.fromJson((await httpSendProvider.send_notice_tab_list(getMyAcctId())).lists).lists;
  return new Editing<L>({
    editor,
    folder: 'report',
    form,
    send: (letter) => send({ acctid: getMyAcctId(), nicknm: getMyName(), ...letter }),
    arrival: { list: async () => (await notices()).filter(({ tagtype }) => Number(tagtype) === confirmed), by: [], kind: `letter ${confirmed}` },
    sent: () => {
      utilHelper.presentToast('REPORT_DONE', 'middle');
      param.new_badge.notify_refresh.set(1);
      void param.callNotify();
      sent();
    },
  });
};
