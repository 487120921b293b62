import { formatDate } from '#l10n/format.ts';
import { homeTexts } from '#l10n/home.ts';
import type { AppState } from '#models/AppState.ts';
import { dayAfter } from '#models/kernel/calendarDay.ts';
import type { DailySchedule } from '#models/schedule/calendar.ts';
import { selectSignedInMember } from '#store/member.ts';

/** Returns the name of the member's goal, or an empty string if there is none. */
export const selectUserGoalName = (state: AppState): string =>
  state.goals?.get(selectSignedInMember(state)?.goalId ?? '')?.name ?? '';

export function todayTitle(day: string, today: string, name: string): string {
  if (day === today) return homeTexts.welcomeUser(name);
  return day === dayAfter(today, 1) ? homeTexts.tomorrow : formatDate(day, 'EEEE');
}

/** Returns a text about the scheduled or suggested workouts of a day. */
export function todayTileSubtitle(day: DailySchedule, today: string, goal: string): string {
  const { recommendationType, tiles, dateString } = day;
  const isToday = dateString === today;
  if (tiles.length === 1 && tiles[0]!.type === 'dailyLift') return homeTexts.jumpIntoYourDailyLift;
  if (recommendationType === undefined)
    return (isToday ? homeTexts.workoutDetailsHeadline : homeTexts.workoutsScheduled)(tiles.length);
  if (recommendationType === 'goal')
    return (isToday ? homeTexts.todayGoalRecommendation : homeTexts.goalRecommendation)(goal);
  return homeTexts.scheduleRecommendedWorkout(recommendationType);
}
