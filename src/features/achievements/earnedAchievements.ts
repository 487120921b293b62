import { historyDisplayTime } from '#models/activity/historyTime.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { toDate } from '#models/kernel/dateTime.ts';
import type { UserAchievement } from '#models/progress/achievements.ts';
import { earnedAt } from '#models/progress/achievements.ts';

/** An achievement, each time that the member has earned it. */
export type Earned = readonly [UserAchievement, ...UserAchievement[]];

/** In the order of the ids, each achievement once. What the member hasn't earned is left out. */
export const earnedAchievements = (
  known: readonly UserAchievement[],
  ids: readonly string[],
): readonly Earned[] =>
  [...new Set(ids)].flatMap((id) => {
    const [first, ...others] = known.filter(({ achievementId }) => achievementId === id);
    return first ? [[first, ...others] as const] : [];
  });

/** A trainer that didn't know the time began to count in 1970. */
const isReal = (time: DateTime): boolean => toDate(time).getFullYear() > 1970;

/** The days of the workouts that earned it, as far as they are known; else when it was noted. */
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
