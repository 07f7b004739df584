import { ChangeDetectionStrategy, Component, DestroyRef, inject, input, signal, viewChild } from '@angular/core';
import { ServiceVideo, stillOf, watchPageOf } from '@app/common/media/video-service';
import { Picture } from '@app/common/ui/picture';
import { ParamProvider } from '@app/core/param/param';
import type { LiveVideo } from '@app/core/session/server-data';
import { AppAssets } from '@app/core/static/app-assets';
import { UtilHelper } from '@app/core/ui/util-helper';
import { openInApp } from '@app/device/browser';
import { onPause } from '@app/device/lifecycle';

const notStarted = -1;
const ready = 5;

/**
 * The live video. A player that only reports that it is ready can't play here: its still then takes its place, and
 * leads to the video's own page.
 */
@Component({
  selector: 'app-live-video',
  imports: [Picture, ServiceVideo],
  templateUrl: './live-video.html',
  styleUrl: './live-video.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LiveVideoBlock {
  private readonly utilHelper = inject(UtilHelper);
  private readonly player = viewChild(ServiceVideo);
  protected readonly param = inject(ParamProvider);
  protected readonly ass = AppAssets;
  protected readonly still = stillOf;
  readonly live = input.required<LiveVideo>();
  /** 0 undecided, -1 the player stays, 5 the still stands in for it. */
  protected readonly ytcnt = signal(0);
  private ytplay = false;

  constructor() {
    if (this.param.mode() === 'md') inject(DestroyRef).onDestroy(onPause(() => this.stop()));
  }

  /** Whoever leaves hears nothing more of it. */
  stop() {
    if (this.ytplay) this.player()?.stop();
    this.ytplay = false;
  }

  protected ytpState(state: number) {
    if (this.ytplay && this.param.mode() === 'ios') this.utilHelper.afterFullscreenIos();
    this.ytplay = true;
    if (this.ytcnt() === 0 && [notStarted, ready].includes(state)) this.ytcnt.set(state);
  }

  protected ytpStartErr() {
    this.ytcnt.set(ready);
  }

  protected ytError(id: string) {
    void openInApp(watchPageOf(id));
  }
}
