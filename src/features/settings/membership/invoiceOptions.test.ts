/*
 * Checks the lengths of membership at which the options for 6 and 12 invoices appear.
 */
import { expect, test } from 'vitest';
import { minutes, now, plus } from '#models/kernel/dateTime.ts';
import { invoiceOptions } from './invoiceOptions.ts';

// Months round up: 31 days give 2 and 181 days give 7, the first months with 6 and 12 invoices.
test.each([
  { days: 20, counts: [1] },
  { days: 31, counts: [1, 6] },
  { days: 180, counts: [1, 6] },
  { days: 181, counts: [1, 6, 12] },
])('invoiceOptions after $days days offers $counts invoices', ({ days, counts }) => {
  // The extra minute keeps the age just past a full day, so rounding down gives exactly the days
  // of the case.
  const since = plus(now(), minutes(-days * 24 * 60 - 1));
  expect(invoiceOptions(since).map(({ count }) => count)).toEqual(counts);
});
