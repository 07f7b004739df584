import type { StoreOrder, StoreSale } from '@app/core/order';
import { newCalendarEvent } from '@app/device/calendar';

/** Some days have no hour. */
const timeOf = (reserved: string) => {
  const [day, hour = '00:00'] = reserved.split(' ');
  return new Date(`${day}T${hour}`);
};

/** Opens the phone's calendar with a reservation, by this phone's clock. */
export const doCalAdd = async (title: string, { reserved, priceopt: [, notes] }: Pick<StoreOrder | StoreSale, 'reserved' | 'priceopt'>) => {
  const start = timeOf(reserved);
  await newCalendarEvent({ title, notes, start, end: start }).catch((error) => console.warn('The calendar did not open', error));
};
