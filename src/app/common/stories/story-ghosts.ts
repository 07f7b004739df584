import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Stands where the first stories of a list are about to appear. */
@Component({
  selector: 'app-story-ghosts',
  template: `
    @for (card of [1, 2]; track card) {
      <div class="card" aria-hidden="true">
        <i class="ghost face"></i>
        <i class="ghost name"></i>
        <i class="ghost picture"></i>
        <i class="ghost text"></i>
      </div>
    }
  `,
  styles: `
    .card {
      display: grid;
      grid-template-columns: 44px 1fr;
      gap: var(--z-space-3);
      align-items: center;
      padding: var(--z-space-3) var(--z-space-4) var(--z-space-6);
      background: var(--z-surface);
    }

    .face {
      height: 44px;
      border-radius: var(--z-radius-round);
    }

    .name {
      width: 40%;
      height: 16px;
    }

    .picture,
    .text {
      grid-column: 1 / -1;
    }

    /* Where the photo will be. */
    .picture {
      margin-inline: calc(-1 * var(--z-space-4));
      aspect-ratio: 1;
      border-radius: 0;
    }

    .text {
      width: 80%;
      height: 16px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StoryGhosts {}
