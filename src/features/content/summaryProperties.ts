/*
 * Builds the analytics properties of a completed workout from its history entry and the catalogue
 * in the store. The full variant extends the basic one with results, and it is undefined whenever
 * the basic one is.
 */
import { browseTexts } from '#l10n/browse.ts';
import { commonTexts } from '#l10n/common.ts';
import { workoutHistoryDisplayTitle } from '#l10n/records/workoutTitles.ts';
import { historyMinutes } from '#models/activity/historyFigures.ts';
import { isFreeLift, isProgramWorkout } from '#models/activity/historyValues.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { AppState } from '#models/AppState.ts';
import { namesOf } from './contentProperties.ts';

function kindText(history: WorkoutHistory): string {
  // The first match wins, so the order matters. A program workout with the target area
  // `activeRecovery` is reported as a program, and an external type takes precedence over a free
  // lift.
  if (isProgramWorkout(history)) return commonTexts.program;
  if (history.externalWorkoutType !== undefined) return history.externalWorkoutType;
  if (isFreeLift(history)) return commonTexts.freeLift;
  if (history.targetArea === 'activeRecovery') return commonTexts.activeRecovery;
  return history.workoutType === 'custom' ? commonTexts.custom : browseTexts.nonProgram;
}

/**
 * Returns the analytics properties of a completed workout. Undefined until the workout has loaded.
 */
export function summaryProperties(state: AppState, history: WorkoutHistory) {
  const workout = state.workouts?.get(history.workoutId);
  // A free lift is reported even without a catalogue entry. The fields that come from the entry
  // then fall back to 'NA'.
  if (!workout && !isFreeLift(history)) return undefined;
  // The training type uses `||` so that an empty string from `namesOf` also moves on to the next
  // fallback; the other fields replace only null or undefined.
  return {
    workoutId: history.workoutId,
    workoutTitle: workoutHistoryDisplayTitle(history),
    workoutType: kindText(history),
    workoutTrainingType:
      namesOf(state.trainingTypes, workout?.trainingTypeIds) || workout?.trainingType || 'NA',
    workoutSubType: workout?.type ?? 'NA',
    programId: workout?.programId ?? 'NA',
    programName: history.programName,
  };
}

/** Returns the same properties as `summaryProperties`, and the results of the workout. */
export function fullSummaryProperties(state: AppState, history: WorkoutHistory) {
  const properties = summaryProperties(state, history);
  // Flags and numbers are sent as strings. `workoutCompleted` has three values: 'true', 'false',
  // and 'null' if the history doesn't say.
  return (
    properties && {
      ...properties,
      program: String(isProgramWorkout(history)),
      coach: history.coachName,
      goal: namesOf(state.goals, state.workouts?.get(history.workoutId)?.goalIds),
      level: history.level,
      workoutCompleted: String(history.completed ?? null),
      workoutDuration: String(historyMinutes(history)),
    }
  );
}
