import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { AppAssets } from '@app/core/static/app-assets';

/** The stage behind every way in; the app's name stands where it fades into the dark. */
@Component({
  selector: 'app-login-scene',
  template: `
    <img class="scene" alt="" [src]="scene()" />
    <img class="logo" alt="Zelvoria" [src]="logo" />
  `,
  styles: `
    :host {
      position: relative;
      display: grid;
      place-items: end center;
      height: 200px;
      padding-bottom: var(--scene-end, var(--z-space-4));
      background: var(--z-stage);
    }

    .scene {
      position: absolute;
      inset: 0;
      width: 100%;
      height: 100%;
      object-fit: cover;
      mask-image: linear-gradient(#000 55%, transparent 95%);
    }

    .logo {
      position: relative;
      width: 180px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoginScene {
  readonly scene = input<string>(AppAssets.home_center_back);
  protected readonly logo = AppAssets.logo_login;
}
