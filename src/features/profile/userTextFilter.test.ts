/*
 * Checks both text filters against tables of matches and near misses.
 */
import { expect, test } from 'vitest';
import { containsBlockedWord, looksLikeContactInfo } from './userTextFilter.ts';

// Whole words are split at spaces and underscores only, so `shit-day` stays one word that isn't
// listed. `Pussycat` contains an entry of the list that also applies inside longer words.
test.each([
  { text: 'Leg Day', isBlocked: false },
  { text: 'Arm day SHIT', isBlocked: true },
  { text: 'my_shit_workout', isBlocked: true },
  { text: 'shit-day', isBlocked: false },
  { text: 'Shitake', isBlocked: false },
  { text: 'Pussycat', isBlocked: true },
])('containsBlockedWord for $text is $isBlocked', ({ text, isBlocked }) =>
  expect(containsBlockedWord(text)).toBe(isBlocked),
);

// `lifting.comb` passes because the ending must close the word, and `lift dotcom` because a space
// must follow `dot`.
test.each([
  { text: 'see lifting.org today', isAddress: true },
  { text: 'HTTPS://lift', isAddress: true },
  { text: 'lift dot com', isAddress: true },
  { text: 'lift dotcom', isAddress: false },
  { text: 'lifting.comb', isAddress: false },
])('looksLikeContactInfo for $text is $isAddress', ({ text, isAddress }) =>
  expect(looksLikeContactInfo(text)).toBe(isAddress),
);
