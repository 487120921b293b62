import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { AppState } from '#models/AppState.ts';
import type { Tile } from '#models/catalogue/tile.ts';
import { dayOf, startOfDay } from '#models/kernel/calendarDay.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import type { HighlightKind } from '#models/progress/highlightKind.ts';
import { selectFeatureFlag } from './featureFlags.ts';
import { selectSignedInMember, selectSignedInMemberId } from './member.ts';
import { createMemoizedSelector } from './memoized.ts';

// Selectors that several features use. Selectors for a single feature belong in its folder.

/**
 * True for an account that the members of a clinic share. It has no social features, and no plan
 * for the day.
 */
export const selectIsClinicAccount = (state: AppState): boolean =>
  selectFeatureFlag('mobile_healthcare_clinic_account')(state) &&
  selectSignedInMember(state)?.purpose === 'healthcare';

export const selectMemberAchievements = (state: AppState) =>
  state.userAchievements?.get(selectSignedInMemberId(state) ?? '');

/** Returns a workout that the member has done, if it is loaded. */
export const selectDoneWorkout = (
  { workoutHistoryDetails, workoutHistories }: AppState,
  id = '',
): WorkoutHistory | undefined =>
  workoutHistoryDetails?.get(id) ?? workoutHistories?.find((history) => history.id === id);

/** Returns the member's rank on each leaderboard. */
export const selectMemberLeaderboardRanks = (state: AppState) =>
  state.leaderboardRanks?.get(selectSignedInMemberId(state) ?? '');

/** Returns the member's current streak, in weeks. */
export const selectStreak = (state: AppState): number | undefined =>
  state.userStreaks?.get(selectSignedInMemberId(state) ?? '')?.currentStreak;

export const selectCurrentStrengthScores = (state: AppState) =>
  state.currentStrengthScores?.get(selectSignedInMemberId(state) ?? '');

export const selectCurrentEnrollment = (state: AppState) =>
  state.programEnrollments?.get(state.currentProgramSubscriptionId ?? '');

/**
 * Returns a function that is true for completed workouts and programs, and for all workouts of a
 * completed program.
 */
export const selectIsDone = createMemoizedSelector(
  ({ completedWorkouts: workouts = [], completedPrograms: programs = [] }) => {
    const done = new Set([...workouts, ...programs]);
    return ({
      workoutId = '',
      programId = '',
    }: Partial<Pick<Tile, 'workoutId' | 'programId'>>): boolean =>
      done.has(workoutId) || done.has(programId);
  },
);

/** True if the member has done this movement, according to the loaded statistics. */
export function selectHasDoneMovement({ statistics }: AppState, movementId: string): boolean {
  const done = statistics?.get('movements');
  return done?.$ === 'StatisticMovement' && !!done.movementIds?.includes(movementId);
}

export const selectIncompleteIntroInfoVidTiles = createMemoizedSelector(
  ({ wexal101InfoVidTiles: tiles = [] }) => tiles.filter((tile) => !tile.completed),
);

/**
 * Returns the day of the latest workout with achievements that the member hasn't seen yet. Requests
 * for achievements start at this day.
 */
export const selectRecentAchievementsSince = createMemoizedSelector(
  (state): DateTime | undefined => {
    const { workoutHistories = [], viewedAchievementIds: viewed } = state;
    const achievements = selectMemberAchievements(state) ?? [];
    for (const history of workoutHistories.slice(0, 5)) {
      const earned = achievements.filter(
        (achievement) => achievement.workoutActivityId === history.id,
      );
      if (earned.length === 0) continue;
      if (earned.every((achievement) => viewed?.has(achievement.achievementId))) return undefined;
      return startOfDay(dayOf(history.utcTimestamp));
    }
    return undefined;
  },
);

/** The member's current value for each type of milestone. */
export type MilestoneProgress = Readonly<Record<HighlightKind, number | undefined>>;

export const selectMilestoneProgress = createMemoizedSelector((state): MilestoneProgress => {
  const { statistics, weeklyTargetStatistics: targets } = state;
  const workouts = statistics?.get('workouts');
  const { total, totalTimeUnderTension } = workouts?.$ === 'StatisticWorkouts' ? workouts : {};
  return {
    streak: selectStreak(state),
    volume: statistics?.get('volume')?.total,
    workout: total,
    timeUnderTension: totalTimeUnderTension,
    weeklyTargetHit: targets && (targets.weeklyTargetHits?.total ?? 0),
  };
});
