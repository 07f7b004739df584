import { computed, signal } from '@angular/core';
import { type Media, video } from '@app/core/pictures';
import type { Files } from './upload-road';

/** An editor's photos or its one video, as `<app-media-field>` shows them; at first those of the record that is changed. */
export class MediaForm {
  readonly photos = signal<readonly string[]>([]);
  readonly video = signal('');
  readonly isEmpty = computed(() => !this.video() && !this.photos().length);
  /** The video that was there before. */
  readonly keptVideo: string = '';

  constructor({ type, imageX = [] }: Media = {}) {
    if (type !== video) this.photos.set(imageX);
    else this.video.set((this.keptVideo = `${imageX[0]}#t=0.1`));
  }

  files(): Files {
    return this.video() ? { video: this.video() } : { photos: this.photos() };
  }
}
