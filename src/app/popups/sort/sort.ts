import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import type { PopupInputs } from '@app/core/ui/popup-kinds';
import { injectPopup } from '@app/core/ui/popups';
import { UtilHelperLite } from '@app/core/ui/util-helper-lite';

type Sort = [text: TextKey, flag: 1 | 2 | 3 | 4 | 5];

const byDate: Sort[] = [['Sort_New', 1], ['Sort_End', 2]];
const byInterest: Sort[] = [['Sort_Shop_Hot', 4], ['Sort_Shop_Review', 5]];

const sorts: Record<PopupInputs<'sort'>['flag'], Sort[]> = {
  1: [...byDate, ['Sort_Hot', 3]],
  2: byDate,
  5: [['Sort_Shop_New', 1], ...byInterest, ['Sort_Shop_Low', 2], ['Sort_Shop_High', 3]],
  6: [['Sort_Cash_Shop_New', 1], ...byInterest, ['Sort_Cash_Shop_Low', 2], ['Sort_Cash_Shop_High', 3]],
};

/** How a list can be sorted. */
@Component({
  selector: 'app-sort-helper',
  imports: [TranslatePipe],
  template: `
    @for (sort of sorts; track sort) {
      <button type="button" (click)="choose(sort[1])">{{ sort[0] | translate }}</button>
    }
  `,
  styleUrl: './sort.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SortHelperComponent {
  private readonly utilHelper = inject(UtilHelperLite);
  private readonly popup = injectPopup('sort');
  protected readonly sorts = sorts[this.popup.inputs.flag];

  protected choose(flag: Sort[1]) {
    this.utilHelper.btnFeedback(2);
    this.popup.answer({ flag });
  }
}
