import {
  ChangeDetectionStrategy, Component, computed, DestroyRef, type ElementRef, inject, input, linkedSignal, output, signal,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { UtilHelper } from '@app/core/ui/util-helper';
import { read } from '@app/device/media-library';
import type { ClipRules, Frame as FrameShape } from '@app/device/video-editor';
import { wait } from '@app/device/wait';
import { IonButton } from '@ionic/angular/ion-button';
import { largest, type Size } from '../frame/area';
import { Frame } from '../frame/frame';
import { pulled, type Trim } from './trim';

const cutter = () => import('./cutter');

/** How long a video's size may take to come after its length, as it does in a busy Safari. */
const sizing = 3000;

/**
 * Cuts a clip out of a video and frames it, with the browser's own means. Where the browser can't write videos, the
 * whole video is the clip, if it is neither too short nor too long.
 */
@Component({
  selector: 'app-clip-editor',
  imports: [Frame, IonButton, TranslatePipe],
  templateUrl: './clip-editor.html',
  styleUrl: './clip-editor.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ClipEditor {
  private readonly utilHelper = inject(UtilHelper);

  readonly video = input.required<string>();
  readonly rules = input.required<ClipRules>();
  /** The address of the clip. */
  readonly edited = output<string>();
  /** The file isn't a video that can be played here. */
  readonly unreadable = output();

  protected readonly size = signal<Size>({ width: 1, height: 1 });
  protected readonly duration = signal(0);
  protected readonly whole = signal(false);
  /** How many per cent of the clip are written; nothing while the person edits. */
  protected readonly written = signal<number | undefined>(undefined);

  protected readonly shape = linkedSignal(() => nearest(this.rules().frames, this.size()));
  protected readonly area = linkedSignal(() => largest(this.size(), this.whole() ? ratio(this.size()) : ratioOf(this.shape())));
  protected readonly trim = linkedSignal<Trim>(() => ({
    start: 0,
    end: this.whole() ? this.duration() : Math.min(this.duration(), this.rules().longest),
  }));
  protected readonly length = computed(() => Math.round(10 * (this.trim().end - this.trim().start)) / 10);
  protected readonly fits = computed(() => {
    const { shortest, longest } = this.rules();
    return this.duration() >= shortest && this.length() <= longest;
  });

  private readonly player = viewChild.required<ElementRef<HTMLVideoElement>>('player');
  private readonly strip = viewChild.required<ElementRef<HTMLCanvasElement>>('strip');
  private readonly left = new AbortController();

  constructor() {
    inject(DestroyRef).onDestroy(() => this.left.abort());
  }

  protected async loaded(player: HTMLVideoElement) {
    if (!player.videoWidth) await Promise.race([new Promise((known) => (player.onresize = known)), wait(sizing)]);
    if (this.left.signal.aborted) return;
    const { videoWidth: width, videoHeight: height, duration } = player;
    if (!width || !Number.isFinite(duration)) return this.unreadable.emit();
    this.size.set({ width, height });
    this.duration.set(duration);
    try {
      const { canCut, drawStills } = await cutter();
      this.whole.set(!(await canCut()));
      await drawStills(await read(this.video()), duration, this.strip().nativeElement);
    } catch {
      this.whole.set(true);
    }
  }

  /** A handle was pulled: the video shows the place. */
  protected pull(end: 'start' | 'end', handle: HTMLInputElement) {
    const limits = { ...this.rules(), duration: this.duration() };
    this.trim.update((trim) => pulled(trim, { [end]: handle.valueAsNumber }, limits));
    handle.valueAsNumber = this.trim()[end];
    const player = this.player().nativeElement;
    player.pause();
    player.currentTime = this.trim()[end];
  }

  /** Plays the clip from its beginning. */
  protected replay() {
    const player = this.player().nativeElement;
    player.currentTime = this.trim().start;
    void player.play();
  }

  protected played({ currentTime, paused }: HTMLVideoElement) {
    if (!paused && currentTime >= this.trim().end) this.replay();
  }

  protected async finish() {
    if (this.written() !== undefined || !this.fits()) return;
    if (this.whole()) return this.edited.emit(this.video());
    this.written.set(0);
    this.player().nativeElement.pause();
    try {
      const { cut } = await cutter();
      const done = (share: number) => this.written.set(Math.round(100 * share));
      const part = { ...this.trim(), area: this.area() };
      const clip = await cut(await read(this.video()), part, this.left.signal, done);
      this.edited.emit(URL.createObjectURL(clip));
    } catch (error) {
      if (this.left.signal.aborted) return;
      console.error(error);
      this.whole.set(true);
      this.written.set(undefined);
      this.utilHelper.presentToast('Clip_Whole', 'middle');
    }
  }
}

const ratio = ({ width, height }: Size) => width / height;
const ratioOf = (shape: FrameShape) => {
  const [width, height] = shape.split(':').map(Number);
  return width / height;
};

/** The frame that cuts off least. */
const nearest = (shapes: readonly FrameShape[], size: Size) => {
  const distance = (shape: FrameShape) => Math.abs(Math.log(ratioOf(shape) / ratio(size)));
  return shapes.reduce((best, shape) => (distance(shape) < distance(best) ? shape : best));
};
