import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { EntryTile } from '@app/common/tiles/tiles';
import type { Entry } from '@app/core/entry';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import type { Live } from '@app/core/live';
import { AppAssets } from '@app/core/static/app-assets';

/** An entry in a ranking, with its picks. What stands inside comes under them. */
@Component({
  selector: 'app-ranked-entry',
  imports: [EntryTile, TranslatePipe],
  template: `
    <temp-clg [data]="shown()" />
    <span class="picks">
      <img width="16" height="16" [alt]="'Pick' | translate" [src]="shown().likeflg ? ass.star_activ : ass.star_de" />
      {{ shown().like }}
    </span>
    <ng-content />
  `,
  styles: `
    :host {
      display: block;
      text-align: center;
    }

    temp-clg {
      display: block;
      overflow: hidden;
      border-radius: var(--radius, 0);
    }

    .picks {
      display: flex;
      gap: var(--z-space-1);
      align-items: center;
      justify-content: center;
      padding-block: 6px;
      font-size: var(--z-type-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RankedEntry {
  readonly entry = input.required<Live<Entry>>();
  protected readonly shown = computed(() => this.entry()());
  protected readonly ass = AppAssets;
}
