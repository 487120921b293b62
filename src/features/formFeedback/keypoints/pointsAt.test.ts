/*
 * Checks how tracks become pixel positions for the rings and the spine line, with interpolation
 * between samples, times after the last sample and missing joints. Tracks have one sample per
 * second, and the uneven size reveals swapped axes.
 */
import { expect, test } from 'vitest';
import type { KeypointOverlay, KeypointSample } from './overlay.ts';
import { ringsAt, spineAt } from './pointsAt.ts';

const size = { width: 100, height: 200 };
/** Creates a track with one sample per second, from the start of the video. */
const track = (...points: readonly (readonly [number, number])[]): readonly KeypointSample[] =>
  points.map(([x, y], second) => ({ x, y, atMs: second * 1_000 }));
const overlay = (
  kind: KeypointOverlay['kind'],
  tracks: KeypointOverlay['tracks'],
): KeypointOverlay => ({ kind, tracks, keyFrameMs: 0 });

/**
 * `low` has the greater mean y, 0.8 against 0.6, so the right knee sets the height. At 500 ms its
 * y is halfway between 0.5 and 0.7, and 0.6 * 200 gives 120 for both.
 */
const low = track([0.2, 0.8], [0.4, 0.8]);
const high = track([0.6, 0.5], [0.6, 0.7]);

test.each([
  ['at the height of the upper one', { leftKnee: low, rightKnee: high }, 500, [30, 120], [60, 120]],
  ['even if only one is shown', { rightKnee: high }, 1_000, undefined, [60, 140]],
  ['at their last position', { leftKnee: low, rightKnee: high }, 9_000, [40, 140], [60, 140]],
])('ringsAt marks knees %s', (_what, tracks, atMs, left, right) => {
  const rings = ringsAt(overlay('knees', tracks), atMs, size);
  expect(rings.map((ring) => ring && [Math.round(ring.x), Math.round(ring.y)])).toEqual([
    left,
    right,
  ]);
});

// The right shoulder has a single sample at 0 ms, so its last position is used at 1,000 ms. The
// middle of the shoulders is then (0.6 + 0.2) / 2 = 0.4, the same x as the hips.
test('spineAt supports joints with different numbers of samples', () => {
  const tracks = {
    leftHip: low,
    rightHip: low,
    leftShoulder: high,
    rightShoulder: track([0.2, 0.1]),
  };
  const line = spineAt(overlay('spine', tracks), 1_000, size)!;
  expect([line.hips.x, line.upright.x, line.shoulders.x]).toEqual([40, 40, 40]);
  expect(spineAt(overlay('spine', { leftHip: low }), 1_000, size)).toBeUndefined();
});
