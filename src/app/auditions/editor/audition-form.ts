import { computed, signal } from '@angular/core';
import { Field, missing, textsOf } from '@app/common/forms/field';
import { lengthWithin } from '@app/common/forms/rules';
import type { Audition } from '@app/core/audition';

/** The longest texts. */
export const longest = { title: 60, comment: 120, content: 10_000, note: 1000 } as const;

const required = lengthWithin(1, longest.note);
const optional = lengthWithin(0, longest.note);

/** What an agency writes, picks and sets in the editor of an audition; with an audition it changes that one. */
export class AuditionForm {
  readonly isNew;
  readonly texts;
  readonly photos = signal<readonly string[]>([]);
  /** The chosen category, if there is one. */
  readonly genres = signal<readonly number[]>([]);
  /** Which of the three missions have a field. */
  readonly opened = signal<readonly boolean[]>([]);
  private readonly usualGenre: number;

  constructor(audition?: Audition) {
    this.isNew = !audition;
    this.texts = {
      title: new Field(lengthWithin(2, longest.title), audition?.title),
      content: new Field(lengthWithin(2, longest.content), audition?.content),
      comment: new Field(lengthWithin(2, longest.comment), audition?.comment),
      enddate: new Field(lengthWithin(1, Infinity), audition?.enddate),
      guide1: new Field(required, audition?.guide1),
      guide2: new Field(required, audition?.guide2),
      mission1: new Field(optional, audition?.mission1),
      mission2: new Field(optional, audition?.mission2),
      mission3: new Field(optional, audition?.mission3),
    };
    this.usualGenre = Number(audition?.genre ?? 0);
    this.photos.set(audition?.imageX ?? []);
    this.genres.set(audition ? [this.usualGenre] : []);
    this.opened.set([1, 2, 3].map(() => !!audition));
  }

  readonly missing = computed(() => {
    const { title, enddate, comment, content, guide1, guide2 } = this.texts;
    return missing({
      Audition_Image: !!this.photos().length,
      Audition_Name: title,
      Category: !this.isNew || !!this.genres().length,
      Audition_Enddate: enddate,
      [this.headline]: comment,
      Audition_Content: content,
      Apply_Qualify: guide1,
      Apply_Process: guide2,
    });
  });

  get headline() {
    return this.isNew ? 'Audition_Comment' : 'Apply_Comment';
  }

  files() {
    return { photo: { photos: this.photos() } };
  }

  /** What commands carry of it, besides the names of the posters. One that is changed keeps its category without a choice. */
  written() {
    const { title, ...texts } = textsOf(this.texts);
    return { title, genre: this.genres()[0] ?? this.usualGenre, ...texts };
  }
}
