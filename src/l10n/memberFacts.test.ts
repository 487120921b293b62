/*
 * Checks that `memberFactsLine` leaves out an unknown age and an unknown or unshared gender,
 * without a stray separator.
 */
import { expect, test } from 'vitest';
import { memberFactsLine } from './memberFacts.ts';

// Ages 19 and 20 lie on either side of the limit for "Teens".
test.each([
  [memberFactsLine('female', 34), 'F • 30s'],
  [memberFactsLine('nonBinary', 19), 'NB • Teens'],
  [memberFactsLine('preferNotToSay', 20), '20s'],
  [memberFactsLine('male', undefined), 'M'],
  [memberFactsLine(undefined, undefined), ''],
])('memberFactsLine returns "%s"', (line, expected) => expect(line).toBe(expected));
