/*
 * Checks the zoom arithmetic with points relative to the center of the view, so no element is
 * needed.
 */
import { expect, test } from 'vitest';
import { keepInView, moveFingers, toggleMediaZoom, unzoomed } from './zoom.ts';

const at = (x: number, y: number) => ({ x, y });

test('toggleMediaZoom zooms in on a point, and then back out', () => {
  const near = toggleMediaZoom(unzoomed, at(100, -50));
  expect(near).toEqual({ scale: 2, x: -100, y: 50 }); // 100 from the center, now twice as far
  expect(toggleMediaZoom(near, at(7, 7))).toEqual(unzoomed);
  expect(toggleMediaZoom({ ...unzoomed, scale: 1.5 }, at(7, 7))).toEqual(unzoomed);
});

test('moveFingers keeps the touched points under the fingers', () => {
  const wider = moveFingers(unzoomed, [at(-10, 0), at(10, 0)], [at(-10, 0), at(30, 0)]);
  // The distance grows from 20 to 40, which doubles the scale, and the middle moves from 0 to 10.
  expect(wider).toEqual({ scale: 2, x: 10, y: 0 });
  expect(moveFingers(wider, [at(-99, 0), at(99, 0)], [at(-1, 0), at(1, 0)]).scale).toBe(1);
  expect(moveFingers(unzoomed, [at(5, 5)], [at(5, 25)])).toEqual({ scale: 1, x: 0, y: 20 });
  // Fingers on the same point have no distance to divide by, so the scale stays.
  expect(moveFingers(unzoomed, [at(0, 0), at(0, 0)], [at(0, 0), at(9, 0)]).scale).toBe(1);
});

test('keepInView stops an image at its edges', () => {
  const picture = { width: 400, height: 200 };
  const far = { scale: 2, x: 999, y: 999 };
  // The limits are 400 × (2 − 1) / 2 = 200 and 200 × (2 − 1) / 2 = 100.
  expect(keepInView(far, picture)).toEqual({ scale: 2, x: 200, y: 100 });
  const near = toggleMediaZoom(unzoomed, at(-95, -90)); // near the upper edge
  expect(keepInView(near, picture)).toEqual(near);
});
