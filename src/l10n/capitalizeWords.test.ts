import { expect, test } from 'vitest';
import { capitalizeWords } from './capitalizeWords.ts';

test.each([
  ['SHOW  all sets', undefined, 'Show  All Sets'],
  ['full-body day', undefined, 'Full-body Day'],
  ['💪-full-BODY day', [' ', '-'], '💪-Full-Body Day'],
  [undefined, undefined, ''],
])('capitalizeWords converts "%s" with the delimiters %j to "%s"', (text, delimiters, expected) => {
  expect(capitalizeWords(text, delimiters)).toBe(expected);
});
