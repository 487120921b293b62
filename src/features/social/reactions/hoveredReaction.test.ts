/*
 * Checks which icon a finger selects, given its position and the icon selected before.
 */
import { expect, test } from 'vitest';
import { hoveredReaction } from './hoveredReaction.ts';

// Resting icons end at 39, 90, 141, 192 and 243. With "muscle" enlarged, the first two end at 77
// and 118.5, so 80 selects "clap".
test.each([
  ['the first icon', 5, 20, undefined, 'muscle'],
  ['the gap before the next icon', 45, 20, undefined, 'clap'],
  ['the last icon', 243, 20, undefined, 'exclamation'],
  ['the enlarged icon', 150, 20, 'heart', 'heart'],
  ['the gap after the enlarged icon', 80, 20, 'muscle', 'clap'],
  ['the space above small icons', 60, 60, undefined, undefined],
  ['the upper half of the enlarged icon', 150, 60, 'heart', 'heart'],
  ['the area outside of the panel', 250, 20, 'fire', 'fire'],
] as const)(
  'hoveredReaction returns the reaction for a finger on %s',
  (_what, x, above, before, after) => {
    expect(hoveredReaction({ x, above }, before)).toBe(after);
  },
);
