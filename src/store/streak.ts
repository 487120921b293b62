import { historyDisplayTime } from '#models/activity/historyTime.ts';
import type { AppState } from '#models/AppState.ts';
import { dayAfter, dayOf, startOfWeek } from '#models/kernel/calendarDay.ts';
import type { DailyMetrics } from '#models/progress/statistics.ts';
import { selectSignedInMemberId } from './member.ts';
import { selectStreak } from './selectors.ts';

/**
 * True if the member has a streak, but no workout in this week by Thursday. False until the past
 * workouts are loaded.
 */
export function isStreakAtRisk(state: AppState, today: string): boolean {
  const { workoutHistories: histories } = state;
  const monday = startOfWeek(today);
  if (!histories || today < dayAfter(monday, 3) || !selectStreak(state)) return false;
  return !histories.some((history) => {
    const day = dayOf(historyDisplayTime(history));
    return day >= monday && day <= today;
  });
}

export const selectDailyMetrics = (state: AppState): readonly DailyMetrics[] | undefined =>
  state.userDailyMetrics?.get(selectSignedInMemberId(state) ?? '');

/**
 * Returns the days with workouts in the last 30 days. `elsewhere` are the days with external
 * activities.
 */
export function activityDays(metrics: readonly DailyMetrics[] = [], today: string) {
  const first = dayAfter(today, -29);
  const daysWith = (count: 'totalWorkouts' | 'totalExternalActivities') => {
    const days = metrics
      .filter((metric) => (metric[count] ?? 0) > 0)
      .map(({ date }) => date.slice(0, 10));
    return new Set(days.filter((day) => day >= first));
  };
  return { active: daysWith('totalWorkouts'), elsewhere: daysWith('totalExternalActivities') };
}
