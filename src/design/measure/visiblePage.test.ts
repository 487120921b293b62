/*
 * Checks the page index on detached lists with made-up offsets, including positions beyond the
 * ends and rows whose pitch is 0.
 */
import { expect, test } from 'vitest';
import { visiblePageIndex } from './visiblePage.ts';

/**
 * Creates a row of pages. By default, there are three of 320.3 pixels, whose offsets are rounded.
 */
const row = (scrollLeft: number, places: readonly number[] = [24, 344, 665]): Element => {
  const element = document.createElement('ul');
  // `offsetLeft` has only a getter, so an own property must hide it on each item.
  for (const offsetLeft of places)
    element.append(
      Object.defineProperty(document.createElement('li'), 'offsetLeft', { value: offsetLeft }),
    );
  element.scrollLeft = scrollLeft;
  return element;
};

// The default pitch is (665 - 24) / 2 = 320.5, so 480.75 gives exactly 1.5, while 700 gives about
// 2.18 and is limited to 2.
test.each([
  ['at the start', row(0), 0],
  ['between two pages', row(480.75), 1.5],
  ['at the last page', row(641), 2],
  ['pulled beyond the first page', row(-16), 0],
  ['pulled beyond the last page', row(700), 2],
  ['with a single page', row(5, [24]), 0],
  ['without a layout', row(5, [0, 0]), 0],
])('visiblePageIndex returns the page of a row %s', (_, element, page) => {
  expect(visiblePageIndex(element)).toBe(page);
});
