import { expect, test } from 'vitest';
import { isEmailAddress } from './emailAddress.ts';

test.each([
  [' alex@wexal.test ', true],
  ['Alex.Oak@sub.wexal.test', true],
  ['alex@Wexal.test', false],
  ['alex@wexal', false],
  ['alex@wexal.t', false],
  ['', false],
])('%j: %s', (text, isOne) => {
  expect(isEmailAddress(text)).toBe(isOne);
});
