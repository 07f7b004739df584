import { ChangeDetectionStrategy, Component, inject, input, viewChild } from '@angular/core';
import { LibraryHint } from '@app/common/media/library-hint';
import { MediaPick } from '@app/common/media/pick';
import { MessageField } from '@app/common/ui/message-field';
import { OptionSheet } from '@app/common/ui/option-sheet';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { AppAssets } from '@app/core/static/app-assets';
import { systems } from '@app/core/static/systems';
import type { Conversation } from '@app/core/talk/conversation';
import { UtilHelper } from '@app/core/ui/util-helper';
import { hideKeyboard } from '@app/device/keyboard';
import { AppEnvironment } from '@env';
import type { Writing } from './writing';

/** Where a person writes in a talk, in the page's footer. A photo shows above the words until it is sent. */
@Component({
  selector: 'app-writer',
  imports: [LibraryHint, MessageField, TranslatePipe],
  templateUrl: './writer.html',
  styleUrls: ['../message-footer.scss', './writer.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Writer {
  private readonly sheet = inject(OptionSheet);
  private readonly utilHelper = inject(UtilHelper);
  protected readonly pick = new MediaPick();
  protected readonly ass = AppAssets;

  readonly talk = input.required<Conversation>();
  readonly writing = input.required<Writing>();
  private readonly field = viewChild.required(MessageField);

  protected sendMessage() {
    this.writing().sendText(this.talk());
    this.pick.refused.set(false);
    // On an iPhone the keyboard makes room for the answer.
    if (AppEnvironment.platform === systems.ios) hideKeyboard();
    else this.field().focus();
  }

  protected sendPhoto() {
    this.utilHelper.btnFeedback();
    this.writing().sendPhoto(this.talk());
  }

  protected removeImg() {
    this.utilHelper.btnFeedback();
    this.writing().removePhoto();
  }

  protected callChatOptionUI() {
    void this.sheet.open({ IMG_ADD: () => this.pick.wholePhoto((photo) => this.writing().pick(photo)) });
  }
}
