/*
 * Gathers from the app state what the shared images of a month need, so that the pages can render
 * from one plain object. Lists that have not loaded become empty, while coach and movement stay
 * undefined.
 */
import type { AppState } from '#models/AppState.ts';
import type { Coach } from '#models/catalogue/coach.ts';
import type { Movement } from '#models/catalogue/movement.ts';
import { dayAfter, dayOf } from '#models/kernel/calendarDay.ts';
import type { UserAchievement } from '#models/progress/achievements.ts';
import type { StrengthScoreActivity } from '#models/progress/strengthScore.ts';
import type { MonthFigures } from '../monthFigures.ts';
import { selectTopCoach } from '../topCoach.ts';

/** The data for the shared images of a month. */
export interface MonthToShare {
  /** The last day of the month. */
  readonly month: string;
  readonly figures: MonthFigures;
  readonly achievements: readonly UserAchievement[];
  readonly coach: Coach | undefined;
  readonly movement: Movement | undefined;
  /** Scores of the year that ends with this month. */
  readonly scores: readonly StrengthScoreActivity[];
}

export function monthToShare(state: AppState, month: string, figures: MonthFigures): MonthToShare {
  // This day itself is excluded and the last day of the month is included. For 2023-12-31 the
  // limit is 2022-12-31, so scores from 2023-01-01 on are kept.
  const yearBefore = dayAfter(month, -365);
  return {
    month,
    figures,
    achievements: state.monthlyAchievements?.get(month) ?? [],
    coach: selectTopCoach(state, month),
    movement: state.movements?.get(figures.topMovementId ?? ''),
    scores: (state.strengthScoreActivityAllTime ?? []).filter(({ activityTime }) => {
      // Comparing days, not times, keeps a score from any hour of the last day.
      const day = dayOf(activityTime);
      return day > yearBefore && day <= month;
    }),
  };
}
