import { computed, signal } from '@angular/core';
import { Field, missing, textsOf } from '@app/common/forms/field';
import { lengthWithin } from '@app/common/forms/rules';
import type { Notice } from '@app/core/company';

export const longest = { title: 60, content: 10_000 } as const;

/** What an agency or a host tells its visitors, with up to three photos. */
export class NoticeForm {
  readonly texts;
  readonly photos = signal<readonly string[]>([]);

  constructor(notice?: Notice) {
    this.texts = {
      title: new Field(lengthWithin(2, longest.title), notice?.title ?? ''),
      content: new Field(lengthWithin(1, longest.content), notice?.content ?? ''),
    };
    this.photos.set(notice?.imageX ?? []);
  }

  readonly missing = computed(() => missing({ Biz_Notice_Title: this.texts.title, Biz_Notice_Content: this.texts.content }));

  files() {
    return { photo: { photos: this.photos() } };
  }

  written() {
    return textsOf(this.texts);
  }
}
