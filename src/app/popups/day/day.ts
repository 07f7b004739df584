import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { localeTag } from '@app/core/language/locale';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { ParamProvider } from '@app/core/param/param';
import { injectPopup } from '@app/core/ui/popups';
import { IonDatetime } from '@ionic/angular/ion-datetime';
import { CalendarNames } from './calendar-names';

/** A calendar of the days on offer. A tap on one of them is the answer. */
@Component({
  selector: 'app-day-popup',
  imports: [CalendarNames, IonDatetime, TranslatePipe],
  template: `
    <h2>{{ popup.inputs.title | translate }}</h2>
    <ion-datetime
      presentation="date"
      size="cover"
      [locale]="locale"
      [min]="popup.inputs.first"
      [max]="popup.inputs.last"
      [value]="popup.inputs.chosen"
      [isDateEnabled]="isOnOffer"
      (ionChange)="choose($event.detail.value)"
    />
  `,
  styles: `
    h2 {
      margin: 0;
      padding: var(--z-space-5) var(--z-space-5) 0;
      font-size: var(--z-type-l);
      text-align: center;
    }

    ion-datetime {
      --background: transparent;
      --title-color: var(--z-text);

      &::part(navigation-button) {
        min-width: var(--z-touch);
        min-height: var(--z-touch);
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DayPopup {
  protected readonly popup = injectPopup('day');
  protected readonly locale = localeTag(inject(ParamProvider).locale_ui());

  protected readonly isOnOffer = (day: string) => this.popup.inputs.isOnOffer?.(day.slice(0, 10)) ?? true;

  protected choose(value: unknown) {
    this.popup.answer({ date: String(value).slice(0, 10) });
  }
}
