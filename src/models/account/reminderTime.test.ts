/*
 * Checks the text for a reminder in the morning, at midnight and in the evening, and without a
 * usable time.
 */
import { expect, test } from 'vitest';
import { reminderTimeText } from './reminderTime.ts';
import { UserReminderSettings } from './settings.ts';

// Hour 0 must become 12 am, and both unreadable and missing times must give undefined.
test.each([
  ['7:05', '7:05 am'],
  ['0:30', '12:30 am'],
  ['19:05', '7:05 pm'],
  ['soon', undefined],
  [undefined, undefined],
])('a reminder at %s comes at %s', (dailyReminderTime, text) => {
  expect(reminderTimeText(UserReminderSettings.make({ dailyReminderTime }))).toBe(text);
});
