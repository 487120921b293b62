import { summaryProperties } from '#features/content/summaryProperties.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { selectFromStore } from '#store/appStore.ts';
import type { RecordedClipSet } from '../loadSetClipFeedback.ts';

/** Returns the analytics properties of a workout whose clips are played or deleted. */
export const filmedWorkoutProperties = (history: WorkoutHistory) => ({
  summaryType: 'workout',
  ...selectFromStore((state) => summaryProperties(state, history)),
  programId: history.programId,
});

/**
 * Returns the analytics properties of a set whose clips are played, including those of its workout.
 */
export const clipProperties = (
  { history, movement, coachingCues }: RecordedClipSet,
  fromWhere: string | undefined,
): Readonly<Record<string, string | undefined>> => ({
  ...filmedWorkoutProperties(history),
  movementName: movement?.name,
  movementId: movement?.id,
  fromWhere,
  hasCoachingCues: String(coachingCues.length > 0),
  hasMarkers: String(coachingCues.some(({ overlay }) => overlay)),
});
