import { Directive, effect, ElementRef, inject, input } from '@angular/core';
import { Timers } from '../page/timers';
import { fromFirstPicture } from './first-picture';
import { nearScreen } from './near-screen';

/** How long a page that comes back takes to stand. */
const settled = 300;

/**
 * A film on a card: `<video [appClip]="film"></video>`. It plays once, in silence, where the phone lets it. iPhones draw nothing
 * of a film that has come while its page lay under another one, such as the page where it was picked, so it comes afterwards.
 */
@Directive({
  selector: 'video[appClip]',
  host: { autoplay: '', playsinline: '', '[muted]': 'true' },
})
export class Clip {
  readonly appClip = input.required<string>();

  constructor() {
    const video = inject<ElementRef<HTMLVideoElement>>(ElementRef).nativeElement;
    const timers = new Timers();
    const isSeen = nearScreen(0, 'once');
    // WebKit may miss the first picture of a film that stands still, and draws the next one.
    const draw = () => video.paused && !video.ended && (video.currentTime += 0.1);
    video.addEventListener('loadeddata', () => timers.after(settled, draw));
    effect((stop) => {
      const film = fromFirstPicture(this.appClip());
      if (isSeen()) stop(timers.after(settled, () => (video.src = film)));
    });
  }
}
