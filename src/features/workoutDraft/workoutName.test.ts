/*
 * Checks that a copied title stays within the maximum and loses an emoji that would cross it.
 */
import { expect, test } from 'vitest';
import { titleOfCopy } from './workoutName.ts';

test.each([
  ['Leg Day', 'Leg Day (copy)'],
  ['A name that has no room left', 'A name that has no r (copy)'],
  ['1234567890123456789💪💪', '1234567890123456789 (copy)'],
])('titleOfCopy shortens "%s" to "%s"', (title, copy) => expect(titleOfCopy(title)).toBe(copy));
