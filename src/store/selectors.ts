import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { AppState } from '#models/AppState.ts';
import type { Tile } from '#models/catalogue/tile.ts';
import { dayOf, startOfDay } from '#models/kernel/calendarDay.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { selectFeatureFlag } from './featureFlags.ts';
import { selectSignedInMember, selectSignedInMemberId } from './member.ts';
import { createMemoizedSelector } from './memoized.ts';

// What several features read. A selector that only one needs stands with that feature.

/** A clinic's patients share its account: it has no social side, and no plan for the day. */
export const selectIsClinicAccount = (state: AppState): boolean =>
  selectFeatureFlag('mobile_healthcare_clinic_account')(state) &&
  selectSignedInMember(state)?.purpose === 'healthcare';

export const selectMemberAchievements = (state: AppState) =>
  state.userAchievements?.get(selectSignedInMemberId(state) ?? '');

/** A workout that the member has done, as far as it is known. */
export const selectDoneWorkout = (
  { workoutHistoryDetails, workoutHistories }: AppState,
  id = '',
): WorkoutHistory | undefined =>
  workoutHistoryDetails?.get(id) ?? workoutHistories?.find((one) => one.id === id);

/** The member's place on each leaderboard. */
export const selectMemberLeaderboardRanks = (state: AppState) =>
  state.leaderboardRanks?.get(selectSignedInMemberId(state) ?? '');

/** In weeks. */
export const selectStreak = (state: AppState): number | undefined =>
  state.userStreaks?.get(selectSignedInMemberId(state) ?? '')?.currentStreak;

export const selectCurrentStrengthScores = (state: AppState) =>
  state.currentStrengthScores?.get(selectSignedInMemberId(state) ?? '');

export const selectCurrentEnrollment = (state: AppState) =>
  state.programEnrollments?.get(state.currentProgramSubscriptionId ?? '');

/** What the member has done: a workout, or the program to which it belongs, or that program itself. */
export const selectIsDone = createMemoizedSelector(
  [(state) => state.completedWorkouts, (state) => state.completedPrograms],
  (workouts = [], programs = []) => {
    const done = new Set([...workouts, ...programs]);
    return ({
      workoutId = '',
      programId = '',
    }: Partial<Pick<Tile, 'workoutId' | 'programId'>>): boolean =>
      done.has(workoutId) || done.has(programId);
  },
);

/** Whether the member has done a movement, as far as the statistics are known. */
export function selectHasDoneMovement({ statistics }: AppState, movementId: string): boolean {
  const done = statistics?.get('movements');
  return done?.$ === 'StatisticMovement' && !!done.movementIds?.includes(movementId);
}

export const selectIncompleteIntroInfoVidTiles = createMemoizedSelector(
  [(state) => state.wexal101InfoVidTiles],
  (tiles = []) => tiles.filter((tile) => !tile.completed),
);

/**
 * The day of the latest workout that earned achievements, while the member has not seen them all.
 * Only newer achievements need to be asked for.
 */
export const selectRecentAchievementsSince = createMemoizedSelector(
  [
    (state) => state.workoutHistories,
    selectMemberAchievements,
    (state) => state.viewedAchievementIds,
  ],
  (histories = [], achievements = [], viewed = new Set()): DateTime | undefined => {
    for (const history of histories.slice(0, 5)) {
      const earned = achievements.filter((one) => one.workoutActivityId === history.id);
      if (earned.length === 0) continue;
      if (earned.every((one) => viewed.has(one.achievementId))) return undefined;
      return startOfDay(dayOf(history.utcTimestamp));
    }
    return undefined;
  },
);
