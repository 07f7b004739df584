import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, input, signal, viewChild } from '@angular/core';
import { ParamProvider } from '@app/core/param/param';
import { AppAssets } from '@app/core/static/app-assets';
import { UtilHelper } from '@app/core/ui/util-helper';
import { openInApp } from '@app/device/browser';
import { onPause } from '@app/device/lifecycle';
import { onLeavingPage } from '../page/leaving';
import { Timers } from '../page/timers';
import { playAlone } from '../ui/one-film';
import { Picture } from '../ui/picture';
import { ServiceVideo, stillOf, watchPageOf } from './video-service';

const notStarted = -1;
const playing = 1;
const ready = 5;
/** How long a player may say nothing. */
const patience = 10_000;

/**
 * A place for a video of the hosted service. A player that only reports that it is ready can't play here, nor can one of
 * which nothing is heard: the video's still then takes its place, and leads to the video's own page.
 */
@Component({
  selector: 'app-video-slot',
  imports: [Picture, ServiceVideo],
  templateUrl: './video-slot.html',
  styleUrl: './video-slot.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VideoSlot {
  private readonly utilHelper = inject(UtilHelper);
  private readonly param = inject(ParamProvider);
  private readonly player = viewChild(ServiceVideo);
  protected readonly ass = AppAssets;
  protected readonly ready = ready;
  readonly id = input.required<string>();
  readonly name = input<string>();
  protected readonly still = computed(() => stillOf(this.id()));
  /** 0 undecided, -1 the player stays, 5 the still stands in for it. */
  protected readonly ytcnt = signal(0);
  private ytplay = false;

  constructor() {
    new Timers().after(patience, () => this.ytcnt() === 0 && this.ytcnt.set(ready));
    if (this.param.mode() === 'md') inject(DestroyRef).onDestroy(onPause(() => this.stop()));
    // Whoever leaves hears nothing more of it.
    onLeavingPage(() => this.stop());
  }

  private stop() {
    if (!this.ytplay) return;
    this.player()?.stop();
    this.afterFullscreen();
    this.ytplay = false;
  }

  protected ytpState(state: number) {
    const player = this.player();
    if (player && state === playing) playAlone(player);
    if (this.ytplay) this.afterFullscreen();
    this.ytplay = true;
    if (this.ytcnt() === 0 && [notStarted, ready].includes(state)) this.ytcnt.set(state);
  }

  /** An iPhone leaves the page under the status bar when a video has filled the screen. */
  private afterFullscreen() {
    if (this.param.mode() === 'ios') this.utilHelper.afterFullscreenIos();
  }

  protected ytpStartErr() {
    this.ytcnt.set(ready);
  }

  protected ytError() {
    void openInApp(watchPageOf(this.id()));
  }
}
