import { inject, Pipe, type PipeTransform } from '@angular/core';
import { DatahelperProvider } from '@app/core/session/datahelper';
import type { AnyDate } from '@app/core/session/seoul-time';

/** How long ago something was, by this device's clock: "3 hours ago"; older than a week its date, with or without year and time. */
const since = { ago: 'getDateStringAgo', ago2: 'getDateStringAgo2', ago3: 'getDateStringAgo3' } as const;
/** A day as it is given: with the time, in full, short, and without the day of the week. */
const until = {
  due: 'getDateStringWithoutTZDue',
  due2: 'getDateStringWithoutTZDue2',
  due3: 'getDateStringWithoutTZDue3',
  due4: 'getDateStringWithoutTZDue4',
} as const;
/** The time of day. */
const at = { time: 'getTimeString' } as const;
const styles = { ...since, ...until, ...at };

/** A date of a record in the reader's language, also after they have chosen another one: `{{ story.createddate | when: 'ago3' }}`. */
@Pipe({ name: 'when', pure: false })
export class When implements PipeTransform {
  private readonly dates = inject(DatahelperProvider);

  transform(date: AnyDate | null | undefined, style: keyof typeof styles) {
    if (!date) return '';
    // On a phone whose clock is behind, what was just written would come tomorrow.
    const early = style in since && this.dates.getRemainTimes(date, 'second') > 0;
    return this.dates[styles[style]](early ? Date.now() : date);
  }
}
