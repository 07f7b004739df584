import { computed, linkedSignal } from '@angular/core';
import { MediaForm } from '@app/common/editing/media-form';
import { Field, missing } from '@app/common/forms/field';
import { filled } from '@app/common/forms/rules';
import type { Entry } from '@app/core/entry';
import { type Media, photos, video } from '@app/core/pictures';
import { secondsOf } from './clip-length';

/** What a performer writes and picks for a challenge, which takes either photos or a video. */
export class EntryForm {
  readonly content;
  readonly media;
  /** At most one. Another video has none yet. */
  readonly cover;
  private readonly covers: readonly string[];
  private readonly playtm?: number;

  constructor(readonly kind: Media['type'], entry?: Entry) {
    this.content = new Field(filled, entry?.content ?? '');
    this.media = new MediaForm(entry);
    this.covers = entry?.thumb_view ? [entry.thumb_view] : [];
    this.playtm = entry?.playtm;
    this.cover = linkedSignal(() => (this.isKept() ? this.covers : []));
  }

  /** A video that came without a cover keeps none. */
  readonly takesCover = computed(() => !!this.media.video() && (!this.isKept() || this.covers.length > 0));

  readonly missing = computed(() => missing({ Challenge_Content: this.content, [this.kind === video ? 'Video' : 'Img']: !this.media.isEmpty() }));

  files() {
    return { photo: this.media.files(), thumb: { photos: this.cover() } };
  }

  async written() {
    return { content: this.content.value(), playtm: await this.seconds() };
  }

  private seconds() {
    if (this.kind === photos) return 0;
    return this.isKept() ? this.playtm : secondsOf(this.media.video());
  }

  private isKept() {
    return this.media.video() === this.media.keptVideo;
  }
}
