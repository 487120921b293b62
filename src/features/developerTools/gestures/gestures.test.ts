/*
 * Checks both gesture detectors with plain numbers, without touch events or a sensor.
 */
import { expect, test, vi } from 'vitest';
import { isEdgeSwipe } from './edgeSwipe.ts';
import { shakeDetector } from './shakes.ts';

test.each([
  ['from edge to edge and back', [380, 200, 40, 200, 350], true],
  ['that starts too far from the edge', [330, 200, 40, 200, 350], false],
  ['without reaching the other edge', [380, 60, 380], false],
  ['that ends in the middle', [380, 200, 40, 200], false],
  ['without movement', [380], false],
])('isEdgeSwipe checks a touch %s', (_, places, isSwipe) => {
  // In a width of 390, the right edge is x > 340, so 380 counts and 330 doesn't.
  expect(isEdgeSwipe(places, 390)).toBe(isSwipe);
});

test('shakeDetector reports strong shakes at most every half second', () => {
  vi.useFakeTimers();
  const onShake = vi.fn<() => void>();
  const feel = shakeDetector(onShake);
  const jolt = (after: number, g: number) => {
    vi.advanceTimersByTime(after);
    feel({ x: 0, y: g * 9.80665, z: null });
    return onShake.mock.calls.length;
  };
  // Exactly 5 g is still too weak, because the limit itself is excluded.
  expect([jolt(1_000, 1), jolt(500, 5), jolt(100, 5.01)]).toEqual([0, 0, 1]);
  // The second jolt comes 600 ms after the last report, as the ignored one doesn't restart the
  // pause.
  expect([jolt(300, 8), jolt(300, 8)]).toEqual([1, 2]);
  vi.useRealTimers();
});
