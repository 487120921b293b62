import { expect, test } from 'vitest';
import { hoveredReaction } from './hoveredReaction.ts';

test.each([
  ['the first icon', 5, 20, undefined, 'muscle'],
  ['the gap before the next icon', 45, 20, undefined, 'clap'],
  ['the last icon', 243, 20, undefined, 'exclamation'],
  ['the icon that has grown', 150, 20, 'heart', 'heart'],
  ['the gap behind the icon that has grown', 80, 20, 'muscle', 'clap'],
  ['the room above small icons', 60, 60, undefined, undefined],
  ['the room that the grown one takes', 150, 60, 'heart', 'heart'],
  ['beyond the edge', 250, 20, 'fire', 'fire'],
] as const)('a finger on %s', (_what, x, above, before, after) => {
  expect(hoveredReaction({ x, above }, before)).toBe(after);
});
