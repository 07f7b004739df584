import { inject, signal } from '@angular/core';
import { Translator } from '@app/common/translate';
import type { Conversation, Said } from '@app/core/talk/conversation';
import { messageChoices, pictureViews } from '@app/core/ui/popup-kinds';
import { anchored } from '@app/core/ui/popups';
import { tick } from '@app/core/ui/touch-feedback';
import { UtilHelper } from '@app/core/ui/util-helper';
import { copyText } from '@app/device/clipboard';
import { AppEnvironment } from '@env';


/** What people do with single messages of a talk. */
export class MessageActions {
  private readonly utilHelper = inject(UtilHelper);
  private readonly translator = inject(Translator);
  /** Translations that are being read, by message. */
  private readonly translations = signal<Readonly<Record<string, string | undefined>>>({});

  /** Nothing opens over a photo that is about to be sent. */
  constructor(private readonly talk: Conversation, private readonly isFree: () => boolean) {}

  /** A message as it is read now. */
  textOf = ({ id, msg }: Said) => this.translations()[id] ?? msg;

  async doMsgOpt(said: Said, event: Event) {
    if (!this.isFree()) return;
    const trans = !!this.translations()[said.id];
    const answer = await this.utilHelper.openPopup('messageOptions', { trans }, anchored(event));
    if (answer?.flg === messageChoices.copy) await this.doClipboard(said);
    if (answer?.flg === messageChoices.translate) this.show(said, trans ? undefined : await this.doTranslate(said));
  }

  async photoView({ id, photo, acctid, waiting }: Said) {
    const [, file] = /\/chats\/s\/([^/]+)$/.exec(photo) ?? [];
    this.utilHelper.btnFeedback(tick);
    // One that is still on its way is on this phone alone, and nobody else sees yet what could be deleted.
    const flg = this.talk.isMine({ acctid }) && !waiting ? pictureViews.deletable : pictureViews.counted;
    const wanted = await this.utilHelper.openPopup('images', { imgs: [file ? AppEnvironment.url_chat_l + file : photo], flg });
    if (wanted && (await this.talk.hide({ id }))) this.utilHelper.presentToast('CHAT_MSG_DELETE_DONE', 'middle');
  }

  private async doClipboard(said: Said) {
    try {
      await copyText(this.textOf(said));
      this.utilHelper.presentToastTime('COPY_DONE', 'middle', 500);
    } catch (error) {
      console.warn('message not copied', error);
    }
  }

  private async doTranslate({ msg }: Said) {
    const [text] = await this.translator.translateTexts([msg]).catch((error) => {
      console.warn('message not translated', error);
      return [];
    });
    return text || undefined;
  }

  private show({ id }: Said, text?: string) {
    this.translations.update((all) => ({ ...all, [id]: text }));
  }
}
