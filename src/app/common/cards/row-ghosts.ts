import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Stands where audition cards, or with the class `faces` people, are about to appear. */
@Component({
  selector: 'app-row-ghosts',
  template: `
    @for (row of [1, 2, 3]; track row) {
      <div aria-hidden="true">
        <i class="ghost picture"></i>
        <i class="ghost name"></i>
        <i class="ghost text"></i>
      </div>
    }
  `,
  styles: `
    :host {
      --picture: 36%;

      display: grid;
      gap: var(--z-space-5);
    }

    div {
      display: grid;
      grid-template-columns: var(--picture) 1fr;
      grid-template-rows: 1fr 16px 12px 1fr;
      gap: var(--z-space-2) var(--z-space-4);
    }

    .picture {
      grid-row: 1 / -1;
      aspect-ratio: 5 / 7;
    }

    .name {
      grid-row: 2;
      width: 70%;
    }

    .text {
      grid-row: 3;
      width: 40%;
    }

    :host(.faces) {
      --picture: 64px;

      .picture {
        aspect-ratio: 1;
        border-radius: var(--z-radius-round);
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RowGhosts {}
