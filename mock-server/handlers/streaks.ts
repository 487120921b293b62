import { addWeeks, differenceInCalendarWeeks, startOfWeek } from 'date-fns';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { fromDate, toDate } from '#models/kernel/dateTime.ts';
import { Streaks } from '#models/progress/streaks.ts';
import type { Member } from '../data/members/member.ts';

const MONDAY = { weekStartsOn: 1 } as const;
const weekOf = (moment: DateTime): Date => startOfWeek(toDate(moment), MONDAY);

interface StreakWeek {
  /** Number of weeks in the streak up to this week, including it. */
  readonly length: number;
  readonly monday: Date;
  readonly firstWorkout: WorkoutHistory;
}

/** Returns the weeks with workouts, oldest first, with the length of the streak in each. */
export function streakWeeks({ history }: Member): readonly StreakWeek[] {
  const weeks: StreakWeek[] = [];
  for (const workout of history.toReversed()) {
    const monday = weekOf(workout.utcTimestamp);
    const last = weeks.at(-1);
    const distance = last ? differenceInCalendarWeeks(monday, last.monday, MONDAY) : Infinity;
    if (distance === 0) continue;
    const length = distance === 1 ? last!.length + 1 : 1;
    weeks.push({ length, monday, firstWorkout: workout });
  }
  return weeks;
}

const startOf = ({ monday, length }: StreakWeek): DateTime =>
  fromDate(addWeeks(monday, 1 - length));

/**
 * Returns the current and the longest streak. A streak ends after a full week without a workout.
 */
export function streaksOf(member: Member): Streaks {
  const weeks = streakWeeks(member);
  const last = weeks.at(-1);
  const userId = member.userInfo.id;
  if (!last) return Streaks.make({ userId, currentStreak: 0, maxStreak: 0 });
  const best = weeks.reduce((one, other) => (other.length > one.length ? other : one));
  const isAlive = differenceInCalendarWeeks(new Date(), last.monday, MONDAY) <= 1;
  return Streaks.make({
    userId,
    currentStreak: isAlive ? last.length : 0,
    currentStreakStartDate: isAlive ? startOf(last) : undefined,
    lastUpdatedWeek: fromDate(last.monday),
    maxStreak: best.length,
    maxStreakStartDate: startOf(best),
    updatedByActivityId: last.firstWorkout.id,
  });
}
