import { computed } from '@angular/core';
import { MediaForm } from '@app/common/editing/media-form';
import { Field } from '@app/common/forms/field';
import type { Highlight } from '@app/core/highlight';
import type { TextKey } from '@app/core/language/text-key';
import { photos, video } from '@app/core/pictures';

/** What a highlight is made of: photos or a video, and a few words that may be left out. */
export class HighlightForm {
  readonly imgtxt;
  readonly media;

  constructor(highlight?: Highlight) {
    this.imgtxt = new Field(undefined, highlight?.imgtxt ?? '');
    this.media = new MediaForm(highlight);
  }

  readonly missing = computed((): TextKey[] => (this.media.isEmpty() ? ['Img_Or_Video'] : []));

  files() {
    return { imgdata: this.media.files() };
  }

  written() {
    return { imgtype: this.media.video() ? video : photos, imgtxt: this.imgtxt.value() };
  }
}
