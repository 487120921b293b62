/*
 * Checks the decoder of the display state with handwritten bytes: defaults for an empty message,
 * then known fields mixed with unknown ones, then broken input.
 */
import { expect, test } from 'vitest';
import { readHudState } from './hudState.ts';

test('readHudState reads the known fields and skips the others', () => {
  const none = readHudState(new Uint8Array());
  expect(none).toMatchObject({ repsCompleted: 0, isTwoSided: false, progressLeft: 0 });
  const minusOne = [...Array.from({ length: 9 }, () => 0xff), 0x01];
  const unknown = [0x7a, 2, 0x08, 0x08, 0x79, 1, 2, 3, 4, 5, 6, 7, 8]; // a text and a 64-bit number
  const halfLeft = [0x35, 0, 0, 0, 0x3f];
  // 0xac 0x02 gives 300: the low seven bits are 44, and the next group adds 2 × 128.
  const bytes = [0x08, 0xac, 0x02, ...unknown, 0x28, ...minusOne, ...halfLeft, 0x18, 1];
  expect(readHudState(Uint8Array.from(bytes))).toEqual({
    ...none,
    repsCompleted: 300,
    secondsLeft: -1,
    progressLeft: 0.5,
    isTwoSided: true,
  });
});

// In order: no value, a short float, a short text, an unknown kind, an endless number.
test.each([[[0x08]], [[0x35, 0, 0]], [[0x7a, 5, 1]], [[0x0b]], [Array(11).fill(0xff)]])(
  'readHudState throws a RangeError if the message is incomplete or invalid: %j',
  (bytes) => {
    expect(() => readHudState(Uint8Array.from(bytes))).toThrow(RangeError);
  },
);
