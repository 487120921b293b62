/*
 * Checks where the chevrons of a cue stand and how opaque they are as progress runs from 0 to 1,
 * and the fade of a whole cue.
 */
import { expect, test } from 'vitest';
import { cueChevrons, cueOpacity } from './cueChevrons.ts';

const anchor = { x: 100, y: 100 };

test.each([
  [0, [1, 0, 0], 0],
  [0.125, [1, 0.5, 0.25], 1],
  [0.5, [1, 1, 1], 2],
  [0.75, [0.25, 0.25, 0.25], 2],
  [1, [0, 0, 0], 2],
])(
  'cueChevrons at %s shows the chevrons one after the other, and fades them out together',
  (t, opacities, drift) => {
    const chevrons = cueChevrons(anchor, 'down', t);
    expect(chevrons.map(({ opacity }) => opacity)).toEqual(opacities);
    // 129.28 is the anchor's y plus the distance to the first chevron. At 0.125, the drift is 8 *
    // 0.125 = 1 pixel. Rounding removes floating-point noise.
    expect(chevrons.map(({ y }) => Math.round((y - 129.28) * 100) / 100)).toEqual(
      [0, 11, 22].map((step) => step + drift),
    );
  },
);

test('cueChevrons at the sides move towards the point', () => {
  expect(cueChevrons(anchor, 'left', 0).map(({ x }) => x)).toEqual([70.72, 81.72, 92.72]);
  expect(cueChevrons(anchor, 'right', 0).map(({ x }) => x)).toEqual([129.28, 118.28, 107.28]);
});

test('cueOpacity fades a cue in and out', () => {
  expect([-1, 0, 0.1, 0.5, 0.9, 1, 2].map(cueOpacity).map((one) => Number(one.toFixed(2)))).toEqual(
    [0, 0, 0.5, 1, 0.5, 0, 0],
  );
});
