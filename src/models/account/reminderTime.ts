/*
 * Turns the 24-hour time of the daily reminder into 12-hour text, or into undefined if there is no
 * usable time.
 */
import { format, isValid, parse } from 'date-fns';
import type { UserReminderSettings } from './settings.ts';

/** "7:05 pm" for the daily reminder at "19:05". */
export function reminderTimeText(settings: UserReminderSettings | undefined): string | undefined {
  // A missing time takes the same path as an unreadable one: parse returns an invalid date instead
  // of throwing. The check below is needed because format throws on such a date. The epoch only
  // fills in the day, which the text doesn't show.
  const time = parse(settings?.dailyReminderTime ?? '', 'H:mm', new Date(0));
  return isValid(time) ? format(time, 'h:mm aaa') : undefined;
}
