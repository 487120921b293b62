import { change } from '../kernel/record.ts';
import type { ReactionType } from './feed.ts';
import { ReactionMetric } from './feed.ts';

const nothingYet = {
  muscleCount: 0,
  clapCount: 0,
  heartCount: 0,
  fireCount: 0,
  exclamationCount: 0,
};

/**
 * Returns the reaction counts of an activity after a change of the member's own reaction. Pass
 * undefined as `type` if they removed it.
 */
export function withReaction(
  activityId: string,
  metric: ReactionMetric = ReactionMetric.make({ activityId, ...nothingYet }),
  type: ReactionType | undefined,
): ReactionMetric {
  const before = metric.userReaction;
  if (type === before) return metric;
  return change(metric, {
    ...(before && { [`${before}Count`]: Math.max(metric[`${before}Count`] - 1, 0) }),
    ...(type && { [`${type}Count`]: metric[`${type}Count`] + 1 }),
    userReaction: type,
  });
}
