/*
 * Checks in a real browser, where layout and scrolling work, that the day pager and the highlights
 * above it move together. The theme is imported for its colors, since the test reads the highlight
 * of each day from its computed background.
 */
import '#design/theme/theme.css';
import { render } from '@testing-library/react';
import { useState } from 'react';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { LiveDayPager } from './LiveDayPager.tsx';

/**
 * Friday to Monday, so the last label below is Monday, January 4.
 */
const days = ['2027-01-01', '2027-01-02', '2027-01-03', '2027-01-04'];

function Schedule() {
  const [day, select] = useState(days[0]!);
  return (
    <div style={{ display: 'flex', width: 400, height: 800 }}>
      <LiveDayPager days={days} selected={day} onSelect={select}>
        {(shown) => <button type="button">Class on {shown}</button>}
      </LiveDayPager>
    </div>
  );
}

/** The opacity of the background of each day. */
const highlights = () =>
  [...document.querySelectorAll('[aria-pressed]')].map((one) =>
    Number(/\/ ([\d.]+)\)/.exec(getComputedStyle(one).backgroundColor)?.[1] ?? 1),
  );

test('LiveDayPager follows a swipe and a tap', async () => {
  render(<Schedule />);
  const classOn = (day: string) => page.getByRole('button', { name: `Class on ${day}` });
  await expect.element(classOn(days[0]!)).toBeInViewport();
  // The button's parent is the page of one day, and the parent of that is the scrolling element.
  const pages = classOn(days[0]!).element().parentElement!.parentElement!;

  pages.style.scrollSnapType = 'none'; // as while a finger holds the page
  pages.scrollLeft = 200;
  // Pages are 400 pixels wide, so 200 is position 0.5, and the first two days share the highlight.
  await expect.poll(highlights).toEqual([0.5, 0.5, 0, 0]);
  pages.scrollLeft = 400;
  await expect.poll(highlights).toEqual([0, 1, 0, 0]);
  await expect.element(classOn(days[1]!)).toBeInViewport();

  // The tap goes from the second day to the fourth, and the third must not end up selected.
  await page.getByRole('button', { name: 'Monday, January 4' }).click();
  await expect.poll(highlights).toEqual([0, 0, 0, 1]);
  await expect.element(classOn(days[3]!)).toBeInViewport();
});
