import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { dateSet } from '@app/common/editing/end-dates';
import type { Field } from '@app/common/forms/field';
import { TapField } from '@app/common/forms/tap-field';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { UtilHelper } from '@app/core/ui/util-helper';
import { asTime, type Hours, hoursOn, isOpen } from './hours';

/**
 * A field for a day of the next three months and then one of its hours, such as "2027-05-17 14:00". The day alone is
 * good too.
 *
 *     <app-reservation label="Reserve_Request" [field]="form.reserved" [week]="item().reserve" [hours]="[7, 21]" />
 */
@Component({
  selector: 'app-reservation',
  imports: [TapField, TranslatePipe],
  template: `
    <app-tap-field icon="calendar-outline" [label]="label()" [text]="field().value()" [valid]="!!field().value() && field().valid()" (opened)="chooseDay()" />
    @if (times().length) {
      <h3 id="times">{{ 'Time_Input' | translate }}</h3>
      <div role="group" aria-labelledby="times">
        @for (time of times(); track time) {
          <button type="button" (click)="chooseTime(time)">{{ time }}</button>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    h3 {
      margin: var(--z-space-3) 0 var(--z-space-2);
      font-size: var(--z-type-m);
    }

    div {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(72px, 1fr));
      gap: var(--z-space-2);
    }

    button {
      min-height: var(--z-touch);
      font-variant-numeric: tabular-nums;
      background: var(--z-field);
      border-radius: var(--z-radius-m);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Reservation {
  private readonly utilHelper = inject(UtilHelper);

  readonly label = input.required<TextKey>();
  readonly field = input.required<Field>();
  /** The days and hours in which an item can be had, as the item tells them; without them, always. */
  readonly week = input('');
  readonly hours = input<Hours>([8, 21]);

  /** The day that still lacks its hour. */
  private readonly day = signal('');
  protected readonly times = computed(() => (this.day() ? hoursOn(this.week(), this.day(), this.hours()).map(asTime) : []));
  /** Hours are on offer. */
  readonly asksTime = computed(() => this.times().length > 0);

  async chooseDay() {
    this.utilHelper.btnFeedback();
    const { value } = this.field();
    const isOnOffer = (date: string) => isOpen(this.week(), date);
    const answer = await this.utilHelper.openPopup('day', { title: this.label(), ...dateSet(), chosen: value().slice(0, 10) || undefined, isOnOffer });
    this.utilHelper.btnFeedback();
    if (!answer) return;
    value.set(answer.date);
    this.day.set(answer.date);
  }

  protected chooseTime(time: string) {
    this.field().value.set(`${this.day()} ${time}`);
    this.day.set('');
  }
}
