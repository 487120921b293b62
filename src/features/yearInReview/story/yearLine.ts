import type { StrengthScoreActivity } from '#models/progress/strengthScore.ts';

/**
 * The course of the scores as a path through a box of 100 by 100. Its lowest point lies a third of the
 * way up. One score makes no line.
 */
export function yearLine(scores: readonly StrengthScoreActivity[]): string | undefined {
  const [times, values] = [
    scores.map(({ activityTime }) => activityTime),
    scores.map(({ overall }) => overall),
  ];
  const [start, least] = [Math.min(...times), Math.min(...values)];
  const [duration, rise] = [Math.max(...times) - start, Math.max(...values) - least];
  if (duration === 0 || scores.length < 2) return undefined;
  const points = scores.map(({ activityTime, overall }) => {
    const height = rise === 0 ? 1 / 2 : 1 / 3 + ((overall - least) / rise) * (2 / 3);
    return [((activityTime - start) / duration) * 100, (1 - height) * 100];
  });
  return `M${points.map((point) => point.map((one) => one.toFixed(2)).join(' ')).join('L')}`;
}
