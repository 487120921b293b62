import { historyDisplayTime } from '#models/activity/historyTime.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { toDate } from '#models/kernel/dateTime.ts';
import type { UserAchievement } from '#models/progress/achievements.ts';
import { earnedAt } from '#models/progress/achievements.ts';

/** All entries of the same achievement, one for each time that the member has earned it. */
export type Earned = readonly [UserAchievement, ...UserAchievement[]];

/**
 * Returns the achievements in the order of the ids, without duplicates. Leaves out those that the
 * member hasn't earned.
 */
export const earnedAchievements = (
  known: readonly UserAchievement[],
  ids: readonly string[],
): readonly Earned[] =>
  [...new Set(ids)].flatMap((id) => {
    const [first, ...others] = known.filter(({ achievementId }) => achievementId === id);
    return first ? [[first, ...others] as const] : [];
  });

/** False for dates from a trainer whose clock wasn't set. Such a clock starts in 1970. */
const isReal = (time: DateTime): boolean => toDate(time).getFullYear() > 1970;

/**
 * Returns the dates of the workouts that earned the achievement. If there are none, returns the
 * date on which it was recorded.
 */
export function earnedDates(
  earned: Earned,
  workouts: ReadonlyMap<string, WorkoutHistory> = new Map(),
): readonly DateTime[] {
  const dates = earned.flatMap((one) => {
    const workout = workouts.get(one.workoutActivityId ?? '');
    return (workout ? historyDisplayTime(workout) : earnedAt(one)) ?? [];
  });
  const real = dates.filter(isReal);
  const own = earnedAt(earned[0]);
  return real.length > 0 || own === undefined ? real : [own];
}
