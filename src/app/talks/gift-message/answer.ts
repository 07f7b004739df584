import { inject } from '@angular/core';
import { Editing } from '@app/common/editing/editing';
import { MediaForm } from '@app/common/editing/media-form';
import { Field } from '@app/common/forms/field';
import { lengthWithin } from '@app/common/forms/rules';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { RecordOf } from '@app/core/api/layout';
import type { SponsorMsgRow } from '@app/core/api/rows';
import type { TextKey } from '@app/core/language/text-key';
import type { Mail } from '@app/core/mail';
import { DatahelperProvider } from '@app/core/session/datahelper';

export const longest = 500;

/** What a person answers to a gift: words, and a photo or a video if they like. */
export class Answer {
  readonly text = new Field(lengthWithin(1, longest));
  readonly media = new MediaForm();

  missing(): readonly TextKey[] {
    return this.text.valid() ? [] : ['REPLY'];
  }

  files() {
    return { photo: this.media.files() };
  }

  written() {
    return { msg: this.text.value() };
  }
}

type Sent = RecordOf<typeof SponsorMsgRow>;

/**
 * The way of an answer to whoever has sent a gift, who gets one: `sent` hears of an earlier one when that had arrived
 * without a word, and then the words of now stay unsent.
 */
export const answerTo = ({ idx: toidx, senderid, sendernm }: Mail, sent: (earlier?: Sent) => unknown) => {
  const httpSendProvider = inject(HttpSendProvider);
  const { getMyAcctId, getMyName } = inject(DatahelperProvider);
  const [me, name] = [getMyAcctId(), getMyName()];
  let answers: readonly Sent[] = [];
  return new Editing<Answer>({
    editor: `mail-recv ${toidx}`,
    folder: 'sponsor',
    form: () => new Answer(),
    send: ({ msg, photo }) => httpSendProvider.send_sponsor_msg(me, name, Number(senderid), String(sendernm), msg, photo, Number(toidx)),
    arrival: {
      list: async () => {
        const { lists } = await httpSendProvider.send_sponsor_msg_list(me, Number(senderid), 0);
        answers = lists.filter((one) => one.acctid === me && one.toidx === toidx);
        return answers;
      },
      by: ['msg', 'photo'],
      only: (idx) => sent(answers.find((one) => one.idx === idx)),
    },
    refusals: { other: { why: 'Postbox_Recv_Fail' } },
    atOnce: true,
    sent: () => sent(),
  });
};
