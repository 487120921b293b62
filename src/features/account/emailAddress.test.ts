/*
 * Checks that one function finds an address within a text, while the other demands that nothing
 * surrounds it.
 */
import { expect, test } from 'vitest';
import { isEmailAddress, isWholeEmailAddress } from './emailAddress.ts';

test.each([
  [' alex@wexal.test ', true],
  ['Alex.Oak@sub.wexal.test', true],
  ['alex@Wexal.test', false],
  ['alex@wexal', false],
  ['alex@wexal.t', false],
  ['', false],
])('isEmailAddress(%j) is %s', (text, isOne) => {
  expect(isEmailAddress(text)).toBe(isOne);
});

test.each([
  ['alex@wexal.test', true],
  ['alex alex@wexal.test', false],
  ['alex@wexal.test,', false],
])('isWholeEmailAddress(%j) is %s', (text, isOne) => {
  expect(isWholeEmailAddress(text)).toBe(isOne);
});
