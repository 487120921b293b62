import type { AppState } from '#models/AppState.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { workoutKind } from '#models/catalogue/workoutValues.ts';
import { selectSignedInMemberId } from '#store/member.ts';

/**
 * Whether a bookmark is of use: others keep their workouts to themselves, first workouts come by
 * themselves, and what is withdrawn will be gone.
 */
export const canBeKept = (state: AppState, workout: Workout): boolean =>
  workout.userId
    ? workout.userId === selectSignedInMemberId(state)
    : workout.publishState !== 'archived' &&
      workoutKind(workout, state.firstWexalWorkoutIds) !== 'first';
