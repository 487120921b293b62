/*
 * Checks the types and sizes of the progress bar's items, and that a single block gives an empty
 * bar.
 */
import { expect, test } from 'vitest';
import { Section } from '#models/player/section.ts';
import { timeFraction } from '#models/player/timeFraction.ts';
import { watchProgressBar } from './watchProgressBar.ts';

const block = (id: string, start: bigint, end: bigint) =>
  Section.make({
    id,
    name: 'progressBlock',
    start: timeFraction(start, 1n),
    end: timeFraction(end, 1n),
  });
/**
 * The blocks last 60, 180 and 60 seconds, 300 in total, which gives 60 / 300 = 0.2, 180 / 300 =
 * 0.6 and 0.2 again.
 */
const blocks = [block('warm-up', 0n, 60n), block('strength', 60n, 240n), block('end', 240n, 300n)];

test('watchProgressBar returns completed, current and future blocks, with sizes proportional to their durations', () => {
  const items = watchProgressBar(blocks, blocks[1]!);
  expect(items.map(({ type }) => type)).toEqual(['completed', 'current', 'future']);
  expect(items.map(({ size }) => size)).toEqual([0.2, 0.6, 0.2]);
  expect(watchProgressBar([blocks[0]!], blocks[0]!)).toEqual([]);
});
