import {
  booleanAttribute, ChangeDetectionStrategy, Component, computed, effect, type ElementRef, input, linkedSignal, viewChild,
} from '@angular/core';
import { AppAssets } from '@app/core/static/app-assets';
import { comes } from './lost-picture';
import { nearScreen } from './near-screen';

/** A slow phone takes a frame or two to decode a picture. One that shows only then doesn't hold up a page that scrolls. */
const showDecoded = async (picture: HTMLImageElement) => {
  picture.style.visibility = 'hidden';
  await picture.decode().catch(() => undefined);
  picture.style.visibility = '';
};

/**
 * A picture that fills its frame and loads when it comes near the screen. Until then, and where there is none, its frame
 * is a calm surface with whatever the tag holds. With the class `whole` it fills no frame: it is as high as it is drawn, and
 * until it's there as high as most pages are.
 */
@Component({
  selector: 'app-picture',
  template: `
    @if (shown(); as address) {
      @if (preview()) {
        <img class="preview" alt="" [src]="preview()" />
      }
      <img #img decoding="async" [attr.loading]="first() ? 'eager' : 'lazy'" [src]="address" [alt]="alt()" (error)="failed.set(true)" />
    } @else {
      <ng-content />
    }
  `,
  styles: `
    :host {
      display: block;
      width: 100%;
      height: 100%;
      position: relative;
      background: var(--z-field);
    }

    img {
      display: block;
      width: 100%;
      height: 100%;
      object-fit: cover;
    }

    :host(.whole) {
      height: auto;

      &:empty,
      img {
        aspect-ratio: auto 3 / 4;
      }
    }

    .preview {
      position: absolute;
      inset: 0;

      + img {
        position: relative;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Picture {
  readonly src = input<string | undefined>();
  readonly alt = input('');
  /** A smaller one that is there already, shown until the picture comes. */
  readonly preview = input<string | undefined>();
  /** What people see first on its page: it loads at once, before it is known where it stands. */
  readonly first = input(false, { transform: booleanAttribute });
  private readonly img = viewChild<ElementRef<HTMLImageElement>>('img');
  protected readonly failed = linkedSignal({ source: this.src, computation: () => false });
  private readonly wanted = nearScreen(AppAssets.offset, 'once');
  private readonly inSight = nearScreen();
  /** A media address that ends in a slash has no file behind it. */
  protected readonly shown = computed(() => {
    const src = this.src();
    return !src || src.endsWith('/') || this.failed() || !(this.first() || this.wanted()) ? undefined : src;
  });

  constructor() {
    effect((stop) => {
      const src = this.src();
      if (!src || !this.failed() || !this.inSight()) return;
      let isAwaited = true;
      stop(() => (isAwaited = false));
      void comes(src, () => isAwaited).then((came) => came && this.failed.set(false));
    });
    effect(() => {
      const picture = this.img()?.nativeElement;
      if (picture && !this.first()) void showDecoded(picture);
    });
  }
}
