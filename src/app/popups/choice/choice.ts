import { ChangeDetectionStrategy, Component, computed, ElementRef, inject, signal } from '@angular/core';
import { SearchbarNames } from '@app/common/ui/searchbar-names';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { injectPopup } from '@app/core/ui/popups';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { checkmark } from 'ionicons/icons';
import { scrollIntoSight } from '../scroll-into-sight';

/** More rows than this are searched, not only scrolled. */
const manyRows = 20;

/** "Mexico" finds "México". */
const plain = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();

/** A list to choose one row from. */
@Component({
  selector: 'app-choice-popup',
  imports: [IonIcon, IonSearchbar, SearchbarNames, TranslatePipe],
  templateUrl: './choice.html',
  styleUrl: './choice.scss',
  host: { '[class.long]': 'isLong' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChoicePopup {
  private readonly translate = inject(TranslateService);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly popup = injectPopup('choice');

  private readonly rows = this.popup.inputs.options.map((option) => ({
    ...option,
    name: option.name ?? String(this.translate.instant(option.text ?? '')),
  }));
  protected readonly isLong = this.rows.length > manyRows;
  protected readonly search = signal('');
  protected readonly found = computed(() => {
    const word = plain(this.search().trim());
    return this.rows.filter(({ name, alias = '' }) => plain(`${name} ${alias}`).includes(word));
  });

  constructor() {
    addIcons({ checkmark });
  }

  ionViewWillEnter() {
    scrollIntoSight(this.element, '[aria-selected=true]');
  }
}
