import { ChangeDetectionStrategy, Component, computed, inject, input, viewChild } from '@angular/core';
import type { Editing } from '@app/common/editing/editing';
import { LibraryHint } from '@app/common/media/library-hint';
import { MediaPick } from '@app/common/media/pick';
import { UploadMeter } from '@app/common/media/upload-meter';
import { Timers } from '@app/common/page/timers';
import { Clip } from '@app/common/ui/clip';
import { MessageField } from '@app/common/ui/message-field';
import { OptionSheet } from '@app/common/ui/option-sheet';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { clipFrames, clipLengths } from '@app/core/param/records/media';
import { AppAssets } from '@app/core/static/app-assets';
import { UtilHelper } from '@app/core/ui/util-helper';
import { type Answer, longest } from './answer';

/** The keyboard follows once the page has made room. */
const settled = 350;

/** Where a person answers a gift, in the page's footer: with words, and with a photo or a video that shows above them. */
@Component({
  selector: 'app-answer-field',
  imports: [Clip, LibraryHint, MessageField, TranslatePipe, UploadMeter],
  templateUrl: './answer-field.html',
  styleUrls: ['../message-footer.scss', './answer-field.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AnswerField {
  private readonly sheet = inject(OptionSheet);
  private readonly utilHelper = inject(UtilHelper);
  protected readonly pick = new MediaPick();
  protected readonly ass = AppAssets;
  protected readonly longest = longest;

  readonly editing = input.required<Editing<Answer>>();
  protected readonly media = computed(() => this.editing().form.media);
  private readonly field = viewChild.required(MessageField);

  constructor() {
    new Timers().after(settled, () => this.field().focus());
  }

  protected callChatOptionUI() {
    const { photos, video } = this.media();
    void this.sheet.open({
      IMG_ADD: () => this.pick.wholePhoto((photo) => photos.set([photo])),
      Video_Add: () => this.pick.video({ trimflg: clipLengths.fiveMinutes, cropflg: clipFrames.all }, (picked) => video.set(picked)),
    });
  }

  protected remove() {
    this.utilHelper.btnFeedback();
    this.media().photos.set([]);
    this.media().video.set('');
  }
}
