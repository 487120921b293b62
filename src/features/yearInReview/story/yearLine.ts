import type { StrengthScoreActivity } from '#models/progress/strengthScore.ts';

/**
 * Returns the SVG path of the scores in a box of 100 by 100. The lowest score is at a third of the
 * height. Undefined if there are fewer than two scores.
 */
export function yearLine(scores: readonly StrengthScoreActivity[]): string | undefined {
  const [times, values] = [
    scores.map(({ activityTime }) => activityTime),
    scores.map(({ overall }) => overall),
  ];
  const [start, min] = [Math.min(...times), Math.min(...values)];
  const [duration, rise] = [Math.max(...times) - start, Math.max(...values) - min];
  if (duration === 0 || scores.length < 2) return undefined;
  const points = scores.map(({ activityTime, overall }) => {
    const height = rise === 0 ? 1 / 2 : 1 / 3 + ((overall - min) / rise) * (2 / 3);
    return [((activityTime - start) / duration) * 100, (1 - height) * 100];
  });
  return `M${points.map((point) => point.map((one) => one.toFixed(2)).join(' ')).join('L')}`;
}
