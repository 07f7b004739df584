import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input, output, signal } from '@angular/core';
import { AuditionCard, type AuditionOnCard } from '@app/common/cards/audition-card';
import { ListSection } from '@app/common/lists/list-section';
import { NearRows } from '@app/common/lists/near-rows';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { AppAssets } from '@app/core/static/app-assets';
import { auditionSorts, sortable } from '@app/core/ui/popup-kinds';
import { anchored } from '@app/core/ui/popups';
import { UtilHelper } from '@app/core/ui/util-helper';
import { type Sort, sorts } from './sorts';

/** Auditions or curations sorted as a person chooses. What is inside the element stands below them. */
@Component({
  selector: 'app-audition-list',
  imports: [AuditionCard, ListSection, NearRows, TranslatePipe],
  template: `
    <app-list-section [heading]="heading()">
      <button beside type="button" (click)="choose($event)">
        {{ sorts[sort()].text | translate }}
        <img alt="" width="16" height="16" [src]="down" />
      </button>
      <app-audition-card *appNear="let audition of sorted(); key: 'idx'" [audition]="audition" (open)="open.emit(audition)" />
      <ng-content />
    </app-list-section>
  `,
  styles: `
    button {
      display: flex;
      flex: none;
      gap: var(--z-space-1);
      align-items: center;
      min-height: var(--z-touch);
      margin-inline-start: auto;
      font-size: var(--z-type-s);
      color: var(--z-text-soft);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AuditionList<T extends AuditionOnCard & { idx: number; enddate: string }> {
  private readonly utilHelper = inject(UtilHelper);
  readonly heading = input<TextKey | ''>('');
  readonly auditions = input.required<readonly T[]>();
  /** They are `sortable` in other ways than auditions. */
  readonly curations = input(false, { transform: booleanAttribute });
  readonly open = output<T>();

  protected readonly sorts = sorts;
  protected readonly down = AppAssets.down;
  protected readonly sort = signal<Sort>(auditionSorts.newest);
  protected readonly sorted = computed(() => [...this.auditions()].sort(sorts[this.sort()].compare));

  protected async choose(event: Event) {
    const flag = this.curations() ? sortable.curations : sortable.auditions;
    const choice = await this.utilHelper.openPopup('sort', { flag, chosen: this.sort() }, anchored(event));
    if (choice) this.sort.set(choice.flag as Sort);
  }
}
