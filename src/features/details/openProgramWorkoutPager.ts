import type { Program } from '#models/catalogue/program.ts';
import { effectiveWorkoutIds } from '#models/catalogue/programValues.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { goTo } from '#navigation/navigator.ts';
import type { ProgramForm } from '#store/programAdjustments.ts';

/** Opens a program at one of its workouts; at the first, if it doesn't have the workout. */
export function openProgramWorkoutPager(
  program: Program,
  workoutId: string | undefined,
  breadcrumbs: EventBreadcrumbs,
  adjustmentIds?: ProgramForm,
): void {
  const { id, name, weeks, workoutsPerWeek, isAdjustable = false } = program;
  goTo('detailsWorkouts', {
    programId: id,
    index: Math.max(0, effectiveWorkoutIds(program).indexOf(workoutId ?? '')),
    programName: name,
    totalWorkouts: weeks * workoutsPerWeek,
    isAdjustable,
    fullScreenDialog: true,
    fromDynamicLink: false,
    extra: { breadcrumbs, adjustmentIds },
  });
}
