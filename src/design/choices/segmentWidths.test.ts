/*
 * Checks how a width is divided when there is room to spare, too little room, or no segment.
 */
import { expect, test } from 'vitest';
import { segmentWidths } from './segmentWidths.ts';

// In the first row the widest takes 200 of 360, and the other two share the remaining 160 as 80
// each.
test.each([
  { natural: [40, 60, 200], total: 360, widths: [80, 80, 200] },
  { natural: [40, 200, 60], total: 360, widths: [80, 200, 80] },
  { natural: [50, 50], total: 300, widths: [150, 150] },
  { natural: [40, 200, 300], total: 240, widths: [40, 100, 100] },
  { natural: [], total: 240, widths: [] },
])('segmentWidths divides $total for $natural into $widths', ({ natural, total, widths }) => {
  expect(segmentWidths(natural, total)).toEqual(widths);
});
