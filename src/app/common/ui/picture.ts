import { ChangeDetectionStrategy, Component, computed, input, linkedSignal } from '@angular/core';
import { AppAssets } from '@app/core/static/app-assets';
import { nearScreen } from './near-screen';

const empty = AppAssets.back_1x1;

/** A picture that fills its frame, loads when it comes near the screen, and leaves a calm surface when it can't. */
@Component({
  selector: 'app-picture',
  template: `<img loading="lazy" decoding="async" [src]="shown()" [alt]="alt()" (error)="failed.set(true)" />`,
  styles: `
    :host {
      display: block;
      width: 100%;
      height: 100%;
      background: var(--z-field);
    }

    img {
      display: block;
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Picture {
  readonly src = input<string | undefined>();
  readonly alt = input('');
  protected readonly failed = linkedSignal({ source: this.src, computation: () => false });
  /** Once it was near, it stays. */
  private readonly wanted = linkedSignal<boolean, boolean>({
    source: nearScreen(AppAssets.offset),
    computation: (near, before) => near || !!before?.value,
  });
  /** A media address that ends in a slash has no file behind it. */
  protected readonly shown = computed(() => {
    const src = this.src();
    return !src || src.endsWith('/') || this.failed() || !this.wanted() ? empty : src;
  });
}
