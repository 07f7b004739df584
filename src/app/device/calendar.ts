import { onPhone } from './platform';

export type CalendarEvent = { title: string; notes: string; start: Date; end: Date };

/**
 * Opens the phone's editor for a new event. Without permission it only asks for it, and the person tries again; a
 * browser gets a file for its calendar.
 */
export async function newCalendarEvent({ title, notes, start, end }: CalendarEvent) {
  if (!onPhone()) return save(`${title}.ics`, calendarFile({ title, notes, start, end }));
  const { CapacitorCalendar } = await import('@ebarooni/capacitor-calendar');
  const { result } = await CapacitorCalendar.checkAllPermissions();
  if (result.readCalendar !== 'granted' || result.writeCalendar !== 'granted') {
    await CapacitorCalendar.requestFullCalendarAccess();
    return;
  }
  await CapacitorCalendar.createEventWithPrompt({
    title,
    description: notes,
    startDate: start.getTime(),
    endDate: end.getTime(),
  });
}

export function calendarFile({ title, notes, start, end }: CalendarEvent) {
  const time = (date: Date) => `${date.toISOString().replace(/[-:]|\.\d+/g, '')}`;
  const text = (value: string) => value.replace(/[\\;,]/g, '\\$&').replace(/\r?\n/g, '\\n');
  return [
    'BEGIN:VCALENDAR',
    'VERSION:2.0',
    'PRODID:-//Zelvoria//EN',
    'BEGIN:VEVENT',
    `UID:${crypto.randomUUID()}`,
    `DTSTAMP:${time(new Date())}`,
    `DTSTART:${time(start)}`,
    `DTEND:${time(end)}`,
    `SUMMARY:${text(title)}`,
    `DESCRIPTION:${text(notes)}`,
    'END:VEVENT',
    'END:VCALENDAR',
    '',
  ].join('\r\n');
}

function save(name: string, content: string) {
  const link = document.createElement('a');
  link.href = URL.createObjectURL(new Blob([content], { type: 'text/calendar' }));
  link.download = name;
  link.click();
  setTimeout(() => URL.revokeObjectURL(link.href), 10_000);
}
