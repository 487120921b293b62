import { computeProgramWorkoutOrdinal } from '#models/activity/historyValues.ts';
import type { AppState } from '#models/AppState.ts';
import type { Program, ProgramWorkout } from '#models/catalogue/program.ts';
import { effectiveWorkoutIds } from '#models/catalogue/programValues.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import type { ProgramForm } from '#store/programAdjustments.ts';
import { selectSlots, selectWorkout } from '#store/programAdjustments.ts';
import { selectCurrentEnrollment, selectIsDone } from '#store/selectors.ts';

/** A workout and its position in a program. */
export interface ProgramEntry {
  readonly workoutId: string;
  /** Starts at 1. */
  readonly number: number;
  /** The data of the workout in this variation of the program. */
  readonly slot?: ProgramWorkout | undefined;
  readonly workout?: Workout | undefined;
}

/**
 * Returns the workouts of a program in order, in the given variation. Uses whichever list of
 * workouts has loaded.
 */
export function programEntries(
  state: AppState,
  program: Program,
  form: ProgramForm | undefined,
): readonly ProgramEntry[] {
  const slots = selectSlots(state, program, form);
  const inside = new Map(program.workouts?.map((workout) => [workout.id, workout]));
  const entryOf = (workoutId: string, index: number, slot?: ProgramWorkout): ProgramEntry => {
    const number = slot?.workoutNumber ?? index + 1;
    const place = { workoutNumber: number, programWorkoutId: slot?.id, programId: program.id };
    const known = selectWorkout(state, { ...place, id: workoutId }) ?? inside.get(workoutId);
    const isOther = program.isAdjustable && slot && !state.workouts?.has(slot.id);
    // The stored sets belong to another variation.
    const overrides = isOther ? { level: slot.level, sets: undefined } : {};
    const duration = slot?.duration ?? known?.duration;
    return {
      workoutId,
      number,
      slot,
      workout: known && { ...known, ...place, ...overrides, duration },
    };
  };
  if (slots.length > 0) return slots.map((slot, index) => entryOf(slot.workoutId, index, slot));
  return effectiveWorkoutIds(program).map((id, index) => entryOf(id, index));
}

/**
 * Returns a function that checks whether the member has completed a workout of the program. If the
 * member is enrolled and has started, only the current enrollment counts. Otherwise all earlier
 * ones do.
 */
export function completedIn(state: AppState, { id }: Program): (entry: ProgramEntry) => boolean {
  const current = selectCurrentEnrollment(state);
  const isInProgress = current?.programId === id && current.workoutSummaries.length > 0;
  const enrollments = isInProgress ? [current] : [...(state.programEnrollments?.values() ?? [])];
  const done = enrollments
    .filter(({ programId }) => programId === id)
    .flatMap(({ workoutSummaries }) => workoutSummaries)
    .filter(({ completed }) => completed);
  const numbers = new Set(done.map(computeProgramWorkoutOrdinal));
  const isDone = selectIsDone(state);
  return ({ number, workoutId }) =>
    numbers.has(number) || (!isInProgress && isDone({ workoutId, programId: id }));
}
