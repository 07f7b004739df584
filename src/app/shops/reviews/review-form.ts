import { computed, signal } from '@angular/core';
import { Field, missing } from '@app/common/forms/field';
import { lengthWithin } from '@app/common/forms/rules';

export const longest = 2000;

/** What a buyer thinks of an item: some words, photos if they like, and in the store up to five stars. */
export class ReviewForm {
  readonly comment = new Field(lengthWithin(1, longest));
  readonly photos = signal<readonly string[]>([]);
  readonly rating = signal(0);

  readonly missing = computed(() => missing({ Post_Text: this.comment }));

  files() {
    return { photo: { photos: this.photos() } };
  }

  written() {
    return { comment: this.comment.value(), rating: this.rating() };
  }
}
