/*
 * Checks which pages are preloaded when the member moves forward or back, with three pages each
 * time.
 */
import { expect, test } from 'vitest';
import { pagesToPreload } from './useImagePagePreloader.ts';

// Moving back from 5 to 4 starts at 4 - 2 = 2 and so ends at the current page. From 2 to 1 it
// starts at -1, which is dropped, leaving two pages.
test.each([
  { page: 0, previous: 0, pages: [0, 1, 2] },
  { page: 4, previous: 3, pages: [4, 5, 6] },
  { page: 4, previous: 5, pages: [2, 3, 4] },
  { page: 1, previous: 2, pages: [0, 1] },
])(
  'pagesToPreload returns $pages after a change from page $previous to $page',
  ({ page, previous, pages }) => {
    expect(pagesToPreload(page, previous, 3)).toEqual(pages);
  },
);
