/*
 * Checks the page number, including fractions and both ends, on lists whose offsets are set by
 * hand.
 */
import { expect, test } from 'vitest';
import { pageInSight } from './pageInSight.ts';

/** Three pages of 320.3 pixels, whose places are told in whole ones. */
const row = (scrollLeft: number, places: readonly number[] = [24, 344, 665]): Element => {
  const element = document.createElement('ul');
  for (const offsetLeft of places)
    element.append(
      Object.defineProperty(document.createElement('li'), 'offsetLeft', { value: offsetLeft }),
    );
  element.scrollLeft = scrollLeft;
  return element;
};

// The pitch is (665 - 24) / 2 = 320.5, so 480.75 gives 1.5, and 700 is cut to 2. A single page or
// equal offsets give pitch 0, hence page 0.
test.each([
  ['at the start', row(0), 0],
  ['between two', row(480.75), 1.5],
  ['at the last', row(641), 2],
  ['pulled beyond the first', row(-16), 0],
  ['pulled beyond the last', row(700), 2],
  ['alone', row(5, [24]), 0],
  ['not laid out', row(5, [0, 0]), 0],
])('%s', (_, element, page) => {
  expect(pageInSight(element)).toBe(page);
});
