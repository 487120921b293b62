/*
 * Checks the wording of `liveLineOf` around the end of a day: a class at 11:30 PM is still today,
 * while one half an hour later, at midnight, gets a date.
 */
import { expect, test, vi } from 'vitest';
import type { LiveType } from '#models/catalogue/traits.ts';
import { parseDateTime } from '#models/kernel/dateTime.ts';
import { liveLineOf } from './ContentCardView.ts';

test.each<{ startsAt: string; type: LiveType; line: string }>([
  { startsAt: '2026-12-30T23:30', type: 'live', line: 'Live today at 11:30\u00A0PM' },
  { startsAt: '2026-12-31T00:00', type: 'encore', line: 'Encore on Dec 31 at 12:00\u00A0AM' },
  { startsAt: '2026-12-30T19:00', type: 'canceled', line: 'Canceled today at 7:00\u00A0PM' },
])('liveLineOf returns $line', ({ startsAt, type, line }) => {
  // Sets the clock to 9 AM on December 30, 2026, as months count from 0.
  vi.useFakeTimers({ now: new Date(2026, 11, 30, 9) });
  const liveClass = { startsAt: parseDateTime(startsAt), type };
  expect(liveLineOf({ title: 'Push Day', liveClass })).toBe(line);
});
