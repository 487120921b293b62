/*
 * Checks which days the calendar offers as buttons, and which days it selects after a swipe and a
 * tap.
 */
import '#design/theme/theme.css';
import { render } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { MonthCalendarCarousel } from './MonthCalendarCarousel.tsx';

test('MonthCalendarCarousel offers days of the next month, but no past days', async () => {
  // Months count from 0, so this is January 31 at noon. Timers stay real, because waiting for
  // elements needs them.
  vi.useFakeTimers({ now: new Date(2027, 0, 31, 12), toFake: ['Date'] });
  const chosen: string[] = [];
  render(
    <MonthCalendarCarousel
      firstDay="2027-01-31"
      selectedDay="2027-01-31"
      selectableDayKinds={['today', 'future']}
      followSelectionOnMonthChange
      onDaySelected={(day) => chosen.push(day)}
    />,
  );
  await expect.element(page.getByText('30', { exact: true }).first()).toBeVisible();
  await expect.element(page.getByRole('button', { name: 'January 30' })).not.toBeInTheDocument();
  await page.getByRole('button', { name: 'Go To Next Month' }).click();
  await page.getByRole('button', { name: 'February 3', exact: true }).click();
  // The change of the month selects the first day, the 31st cut to the end of February. The tap
  // selects the second.
  expect(chosen).toEqual(['2027-02-28', '2027-02-03']);
});
