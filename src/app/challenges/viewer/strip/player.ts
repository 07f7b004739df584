import { DestroyRef, Directive, effect, ElementRef, inject, input, signal, untracked } from '@angular/core';
import { Timers } from '@app/common/page/timers';
import { fromFirstPicture } from '@app/common/ui/first-picture';

/** A film that stands still for longer says that it is on its way. */
const patience = 1000;

/**
 * A video element that shows one film after another. It holds a film only while it is given one: a phone has few decoders,
 * and each film kept costs memory. `play()` must be called while a finger's event is handled: iPhones allow sound only then.
 */
@Directive({
  selector: 'video[appPlayer]',
  exportAs: 'player',
  host: {
    playsinline: '', loop: '', preload: 'auto', '[class.shown]': 'shown()', '(loadeddata)': 'resume()',
    '(waiting)': 'lacks(true)', '(playing)': 'lacks(false)',
  },
})
export class Player {
  readonly film = input<string | undefined>();
  /** Someone is looking. */
  readonly watched = input(false);
  /** It has a picture of its own; before, it would cover the still with black. */
  protected readonly shown = signal(false);
  /** Its next picture takes long to come. */
  readonly isLate = signal(false);
  /** It stands still until someone touches it. */
  readonly waits = signal(false);

  private readonly timers = new Timers();
  private readonly video = inject<ElementRef<HTMLVideoElement>>(ElementRef).nativeElement;

  constructor() {
    effect(() => {
      const film = this.film();
      untracked(() => this.load(film));
    });
    effect(() => {
      const plays = this.watched() && !!this.film();
      untracked(() => (plays && !this.waits() ? this.play() : this.video.pause()));
    });
    inject(DestroyRef).onDestroy(() => this.load(undefined));
  }

  play() {
    this.waits.set(false);
    if (!this.video.hasAttribute('src')) return;
    this.video.play().catch(({ name }: Error) => this.watched() && name === 'NotAllowedError' && this.waits.set(true));
  }

  /** It has come, perhaps later than it was wanted. */
  protected resume() {
    if (this.watched() && !this.waits() && this.video.paused) this.play();
  }

  /** Until someone touches it. */
  stop() {
    this.waits.set(true);
    this.video.pause();
  }

  /** The finger has moved on; whoever comes back finds it playing. */
  leave() {
    this.video.pause();
    this.waits.set(false);
  }

  protected lacks(picture: boolean) {
    this.timers.clear();
    this.isLate.set(false);
    if (picture) this.timers.after(patience, () => this.isLate.set(true));
  }

  private load(film: string | undefined) {
    this.shown.set(false);
    this.lacks(false);
    this.waits.set(false);
    if (film) this.video.src = fromFirstPicture(film);
    // An empty address would count as a film that can't be read.
    else this.video.removeAttribute('src');
    this.video.load();
    if (film) firstPicture(this.video, () => film === this.film() && this.shown.set(true));
  }
}

const firstPicture = (video: HTMLVideoElement, then: () => void) => {
  if ('requestVideoFrameCallback' in video) video.requestVideoFrameCallback(then);
  else (video as HTMLVideoElement).addEventListener('playing', then, { once: true });
};
