import { onPhone } from './platform';

type CalendarEvent = { title: string; notes: string; start: Date; end: Date };

/**
 * Opens the phone's editor for a new event. Without permission it only asks for it, and the person tries again; a
 * browser gets a file for its calendar.
 */
export async function newCalendarEvent({ title, notes, start, end }: CalendarEvent) {
  const { CapacitorCalendar, downloadIcsFile } = await import('@ebarooni/capacitor-calendar');
  const event = { title, description: notes, startDate: start.getTime(), endDate: end.getTime() };
  if (!onPhone()) {
    const { ics } = await CapacitorCalendar.createEvent(event);
    if (ics) await downloadIcsFile(ics);
    return;
  }
  const { result } = await CapacitorCalendar.checkAllPermissions();
  if (result.readCalendar !== 'granted' || result.writeCalendar !== 'granted') {
    await CapacitorCalendar.requestFullCalendarAccess();
    return;
  }
  await CapacitorCalendar.createEventWithPrompt(event);
}
