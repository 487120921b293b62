import type { AppState } from '#models/AppState.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { workoutKind } from '#models/catalogue/workoutValues.ts';
import { selectSignedInMemberId } from '#store/member.ts';

/**
 * True if the member can save a workout. False for custom workouts of other members, first workouts
 * and archived ones.
 */
export const isBookmarkable = (state: AppState, workout: Workout): boolean =>
  workout.userId
    ? workout.userId === selectSignedInMemberId(state)
    : workout.publishState !== 'archived' &&
      workoutKind(workout, state.firstWexalWorkoutIds) !== 'first';
