import { ChangeDetectionStrategy, Component, input, model } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { SearchbarNames } from '../ui/searchbar-names';

/** The people of a list whose name has this part: `fans.rows().filter(named(this.search()))`. */
export const named = (part: string) => {
  const letters = part.toLowerCase();
  return ({ nicknm = '' }: { nicknm?: string }) => !letters.trim() || String(nicknm).toLowerCase().includes(letters);
};

/** Below the bar of a page whose list is at hand: it follows every letter. */
@Component({
  selector: 'app-name-search',
  imports: [IonSearchbar, SearchbarNames, TranslatePipe],
  template: `
    <ion-searchbar
      mode="ios"
      type="search"
      inputmode="search"
      debounce="0"
      [placeholder]="hint() | translate"
      (ionInput)="text.set($event.detail.value ?? '')"
    />
  `,
  styles: `
    :host {
      display: block;
    }

    ion-searchbar {
      padding: 0 var(--z-space-4) var(--z-space-3);
      background: var(--z-surface);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NameSearch {
  readonly hint = input.required<TextKey>();
  readonly text = model('');
}
