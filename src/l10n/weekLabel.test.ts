/*
 * Checks the label of a week against a given current day, so that the results don't depend on the
 * date on which the tests run.
 */
import { expect, test } from 'vitest';
import { weekLabel } from './weekLabel.ts';

// The first two rows mark the limit of the current week: on its Sunday, March 8, it is still "This
// Week", and a day later it gets dates. In the rows that cross New Year, the end shows its year
// only if it differs from that of today, so 2026 is left out and 2025 is kept.
test.each([
  ['2026-03-02', '2026-03-08', 'This Week'],
  ['2026-03-02', '2026-03-09', 'Mar 2 – 8'],
  ['2025-03-03', '2026-03-09', 'Mar 3 – 9, 2025'],
  ['2026-02-23', '2026-03-09', 'Feb 23 – Mar 1'],
  ['2025-12-29', '2026-03-09', 'Dec 29, 2025 – Jan 4'],
  ['2024-12-30', '2026-03-09', 'Dec 30, 2024 – Jan 5, 2025'],
])('weekLabel of %s on %s is %s', (monday, today, label) => {
  expect(weekLabel(monday, today)).toBe(label);
});
