import {
  type AfterViewInit, ChangeDetectionStrategy, Component, DestroyRef, type ElementRef, inject, input, output, viewChild,
} from '@angular/core';
import { AppAssets } from '@app/core/static/app-assets';

/** The hosted video service: its player, its stills and its own pages. */
const service = AppAssets.ytVars.origin;
const stills = 'https://i.ytimg.com';

export const stillOf = (id: string) => `${stills}/vi/${encodeURIComponent(id)}/maxresdefault.jpg`;
export const watchPageOf = (id: string) => `${service}/watch?v=${encodeURIComponent(id)}`;

/** The part of the service's player that is used here. */
type Player = { stopVideo: () => void; pauseVideo: () => void; destroy: () => void; cueVideoById: (video: Record<string, unknown>) => void };
type Players = { ready: (then: () => void) => void; Player: new (element: HTMLElement, options: object) => Player };

declare global {
  interface Window {
    YT?: Players;
  }
}

/** Loads the service's player once; it fails when the service can't be reached. */
let loading: Promise<Players> | undefined;
const players = () =>
  (loading ??= new Promise<Players>((resolve, reject) => {
    const script = document.createElement('script');
    script.src = `${service}/iframe_api`;
    script.onload = () => window.YT?.ready(() => resolve(window.YT!));
    script.onerror = () => {
      loading = undefined;
      script.remove();
      reject(new Error('The video service is out of reach'));
    };
    document.head.append(script);
  }));

/** A video of the hosted service, as wide as its place. */
@Component({
  selector: 'app-service-video',
  template: `<div #place></div>`,
  styles: `
    :host {
      display: block;
      aspect-ratio: 16 / 9;
      background: var(--z-stage);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ServiceVideo implements AfterViewInit {
  readonly id = input.required<string>();
  /** Seconds. */
  readonly startsAt = input(0);
  /** -1 not started, 0 ended, 1 playing, 2 paused, 3 loading, 5 ready. */
  readonly stateChange = output<number>();
  readonly failed = output();
  private readonly place = viewChild.required<ElementRef<HTMLElement>>('place');
  private player?: Player;
  private gone = false;

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      this.gone = true;
      this.player?.destroy();
    });
  }

  ngAfterViewInit() {
    players().then(
      (service) => !this.gone && this.show(service),
      () => !this.gone && this.failed.emit(),
    );
  }

  stop() {
    this.player?.stopVideo();
  }

  pause() {
    this.player?.pauseVideo();
  }

  private show({ Player }: Players) {
    const video = { videoId: this.id(), startSeconds: this.startsAt(), suggestedQuality: 'hd720' };
    this.player = new Player(this.place().nativeElement, {
      width: '100%',
      height: '100%',
      playerVars: AppAssets.ytVars,
      events: {
        onReady: () => this.player?.cueVideoById(video),
        onStateChange: ({ data }: { data: number }) => this.stateChange.emit(data),
        onError: () => this.failed.emit(),
      },
    });
  }
}
