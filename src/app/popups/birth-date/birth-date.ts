import { ChangeDetectionStrategy, Component, computed, ElementRef, inject, signal } from '@angular/core';
import { localeTag } from '@app/core/language/locale';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { ParamProvider } from '@app/core/param/param';
import { injectPopup } from '@app/core/ui/popups';
import { scrollIntoSight } from '../scroll-into-sight';

const firstYear = 1900;
/** Most newcomers find their year around this age. */
const usualAge = 20;

const upTo = (count: number, first = 1) => Array.from({ length: count }, (_, k) => first + k);
const two = (part: number) => String(part).padStart(2, '0');

/** Asks for a birthday in three taps: the year, the month, the day. */
@Component({
  selector: 'app-birth-date-popup',
  imports: [TranslatePipe],
  templateUrl: './birth-date.html',
  styleUrl: './birth-date.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BirthDatePopup {
  private readonly locale = localeTag(inject(ParamProvider).locale_ui());
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly popup = injectPopup('birthDate');

  private readonly thisYear = new Date().getFullYear();
  protected readonly usualYear = this.thisYear - usualAge;
  protected readonly years = upTo(this.thisYear - firstYear + 1, firstYear);
  protected readonly year = signal(0);
  protected readonly month = signal(0);

  /** The last day on offer is the first of this year. */
  protected readonly months = computed(() => {
    const names = new Intl.DateTimeFormat(this.locale, { month: 'short' });
    return upTo(this.year() === this.thisYear ? 1 : 12).map((month) => ({ month, name: names.format(new Date(2000, month - 1)) }));
  });
  protected readonly days = computed(() =>
    upTo(this.year() === this.thisYear ? 1 : new Date(this.year(), this.month(), 0).getDate()),
  );

  ionViewWillEnter() {
    scrollIntoSight(this.element, '.usual');
  }

  protected toYears() {
    this.year.set(0);
    this.month.set(0);
  }

  protected choose(day: number) {
    this.popup.answer({ date: `${this.year()}-${two(this.month())}-${two(day)}` });
  }
}
