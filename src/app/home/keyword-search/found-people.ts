import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { PersonRow } from '@app/common/cards/person-row';
import { NearRows } from '@app/common/lists/near-rows';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronForward } from 'ionicons/icons';
import type { Person } from './person';

/** People or agencies that were found, one below the other. */
@Component({
  selector: 'app-found-people',
  imports: [IonIcon, NearRows, PersonRow, TranslatePipe],
  template: `
    <app-person-row
      *appNear="let person of people(); key: 'acctid'"
      [face]="person.face"
      [name]="person.name"
      [line]="person.seen ?? (person.does ?? '' | translate)"
      (open)="open.emit(person)"
    >
      <ion-icon name="chevron-forward" aria-hidden="true" />
    </app-person-row>
  `,
  styles: `
    ion-icon {
      color: var(--z-text-faint);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FoundPeople {
  readonly people = input.required<readonly Person[]>();
  readonly open = output<Person>();

  constructor() {
    addIcons({ chevronForward });
  }
}
