import { ChangeDetectionStrategy, Component, computed, type ElementRef, inject, input, linkedSignal, viewChild } from '@angular/core';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import type { Entry } from '@app/core/entry';
import { video } from '@app/core/pictures';
import { AppAssets } from '@app/core/static/app-assets';
import { tick } from '@app/core/ui/touch-feedback';
import { UtilHelper } from '@app/core/ui/util-helper';
import { Player } from './player';

/** One entry as large as the screen: its photos, or its video. */
@Component({
  selector: 'app-slide',
  imports: [Player, TranslatePipe],
  templateUrl: './slide.html',
  styleUrl: './slide.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Slide {
  private readonly utilHelper = inject(UtilHelper);
  readonly entry = input<Entry | undefined>();
  /** It is the one on the screen, when the page is there too. */
  readonly current = input(false);
  readonly awake = input(false);
  protected readonly ass = AppAssets;
  readonly player = viewChild.required(Player);
  private readonly surface = viewChild<ElementRef<HTMLElement>>('surface');

  private readonly idx = computed(() => this.entry()?.idx);
  protected readonly isVideo = computed(() => this.entry()?.type === video);
  protected readonly watched = computed(() => this.current() && this.awake());
  /** Under another page, the neighbours let go of theirs. */
  protected readonly film = computed(() => (this.isVideo() && (this.current() || this.awake()) ? this.entry()?.imageX?.[0] : undefined));
  protected readonly photos = computed(() => (this.isVideo() ? [] : (this.entry()?.imageX ?? [])));
  /** The photo on show; whoever comes back finds the first one. */
  protected readonly chosen = linkedSignal({ source: () => [this.idx(), this.watched()], computation: () => 0 });
  /** What is there at once: small, and known from the page before. */
  protected readonly still = computed(() => {
    const { image, thumb_view } = this.entry() ?? {};
    return this.isVideo() ? thumb_view || image?.[0] : image?.[this.chosen()];
  });

  /** What is about as tall as the screen fills it; a phone held upright films so. */
  protected readonly tall = linkedSignal({ source: this.idx, computation: () => this.isVideo() });

  focus() {
    this.surface()?.nativeElement.focus({ preventScroll: true });
  }

  protected measure({ naturalWidth, naturalHeight }: HTMLImageElement) {
    this.tall.set(naturalHeight > naturalWidth * 1.5);
  }

  protected touch() {
    if (!this.isVideo()) return this.enlarge();
    const player = this.player();
    if (player.waits()) player.play();
    else player.stop();
  }

  private enlarge() {
    this.utilHelper.btnFeedback(tick);
    void this.utilHelper.openPopup('images', { imgs: this.photos(), index: this.chosen() });
  }
}
