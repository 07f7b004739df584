import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, contentChild, input, output, TemplateRef } from '@angular/core';
import type { Entry } from '@app/core/entry';
import type { Live } from '@app/core/live';
import { AppAssets } from '@app/core/static/app-assets';
import { RankedEntry } from './ranked-entry';

/** The places as they stand beside each other: the first one in the middle. */
const places = [1, 0, 2];

/**
 * The first three of a ranking. A template inside says what stands under each: `let entry; let place = place`, from 0.
 */
@Component({
  selector: 'app-podium',
  imports: [NgTemplateOutlet, RankedEntry],
  template: `
    @for (place of places; track place) {
      @if (entries()[place]; as entry) {
        <button type="button" [class.first]="!place" [style.grid-column]="$index + 1" (click)="open.emit(place)">
          <img class="medal" [alt]="place + 1" [src]="medals[place]" />
          <app-ranked-entry [entry]="entry">
            <ng-container [ngTemplateOutlet]="under() ?? null" [ngTemplateOutletContext]="{ $implicit: entry(), place }" />
          </app-ranked-entry>
        </button>
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 29fr) minmax(0, 38fr) minmax(0, 29fr);
      gap: var(--z-space-2);
      align-items: end;
      padding: var(--z-space-3) var(--z-space-4);
    }

    .medal {
      --size: 30px;

      position: relative;
      z-index: 1;
      display: block;
      width: var(--size);
      height: var(--size);
      margin: 0 auto calc(var(--size) / -2);
    }

    .first .medal {
      --size: 40px;
    }

    app-ranked-entry {
      --radius: var(--z-radius-m);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Podium {
  readonly entries = input.required<readonly Live<Entry>[]>();
  /** The place that was touched, from 0. */
  readonly open = output<number>();
  protected readonly under = contentChild(TemplateRef);
  protected readonly medals = [AppAssets.star1, AppAssets.star2, AppAssets.star3];
  protected readonly places = places;
}
