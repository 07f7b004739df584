import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { auditionSorts, type PopupAnswer, type PopupInputs, shopSorts, sortable } from '@app/core/ui/popup-kinds';
import { injectPopup } from '@app/core/ui/popups';
import { UtilHelperLite } from '@app/core/ui/util-helper-lite';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { checkmark } from 'ionicons/icons';

type Sort = [text: TextKey, flag: PopupAnswer<'sort'>['flag']];

const { newest, mostSeen, mostReviewed, cheapest, dearest } = shopSorts;
const byDate: Sort[] = [['Sort_New', auditionSorts.newest], ['Sort_End', auditionSorts.endingFirst]];
const byInterest: Sort[] = [['Sort_Shop_Hot', mostSeen], ['Sort_Shop_Review', mostReviewed]];

const sorts: Record<PopupInputs<'sort'>['flag'], Sort[]> = {
  [sortable.auditions]: [...byDate, ['Sort_Hot', auditionSorts.popular]],
  [sortable.curations]: byDate,
  [sortable.pointsShop]: [['Sort_Shop_New', newest], ...byInterest, ['Sort_Shop_Low', cheapest], ['Sort_Shop_High', dearest]],
  [sortable.store]: [['Sort_Cash_Shop_New', newest], ...byInterest, ['Sort_Cash_Shop_Low', cheapest], ['Sort_Cash_Shop_High', dearest]],
};

/** How a list can be sorted. */
@Component({
  selector: 'app-sort-helper',
  imports: [IonIcon, TranslatePipe],
  template: `
    @for (sort of sorts; track sort) {
      @let isChosen = sort[1] === popup.inputs.chosen;
      <button type="button" role="radio" [attr.aria-checked]="isChosen" (click)="choose(sort[1])">
        {{ sort[0] | translate }}
        @if (isChosen) {
          <ion-icon name="checkmark" aria-hidden="true" />
        }
      </button>
    }
  `,
  styleUrl: './sort.scss',
  host: { role: 'radiogroup' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SortHelperComponent {
  private readonly utilHelper = inject(UtilHelperLite);
  protected readonly popup = injectPopup('sort');
  protected readonly sorts = sorts[this.popup.inputs.flag];

  constructor() {
    addIcons({ checkmark });
  }

  protected choose(flag: Sort[1]) {
    this.utilHelper.btnFeedback();
    this.popup.answer({ flag });
  }
}
