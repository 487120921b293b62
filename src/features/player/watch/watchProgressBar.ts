import type { WatchWorkoutProgressBarItem } from '#models/devices/watch.ts';
import type { Section } from '#models/player/section.ts';
import { timeInMicroseconds } from '#models/player/timeFraction.ts';

const lengthOf = ({ start, end }: Section): number =>
  timeInMicroseconds(end) - timeInMicroseconds(start);

/**
 * Returns the progress bar for the watch, with one item for each block. Empty if the workout has
 * only one block.
 */
export function watchProgressBar(
  blocks: readonly Section[],
  current: Section,
): readonly WatchWorkoutProgressBarItem[] {
  if (blocks.length < 2) return [];
  const total = blocks.reduce((sum, block) => sum + lengthOf(block), 0);
  const presentAt = blocks.findIndex(({ id }) => id === current.id);
  const typeAt = (at: number) => {
    if (at === presentAt) return 'current';
    return at < presentAt ? 'completed' : 'future';
  };
  return blocks.map((block, index) => ({
    id: block.id,
    size: lengthOf(block) / total,
    type: typeAt(index),
    shape: 'rounded',
  }));
}
