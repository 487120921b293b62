import type { Program } from '#models/catalogue/program.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { goTo } from '#navigation/navigator.ts';

/** The program's workouts, in their order. Which of the three lists is there depends on the request. */
export function workoutIdsOf(program: Program): readonly string[] {
  const { workoutIds = [], workouts = [], programWorkouts = [] } = program;
  if (workoutIds.length > 0) return workoutIds;
  if (workouts.length > 0) return workouts.map(({ id }) => id ?? '');
  return programWorkouts.map(({ workoutId }) => workoutId);
}

/** Opens a program at one of its workouts; at the first, if it doesn't have the workout. */
export function openProgramWorkoutPager(
  program: Program,
  workoutId: string | undefined,
  breadcrumbs: EventBreadcrumbs,
): void {
  const { id, name, weeks, workoutsPerWeek, isAdjustable = false, programWorkouts } = program;
  goTo('detailsWorkouts', {
    programId: id,
    index: Math.max(0, workoutIdsOf(program).indexOf(workoutId ?? '')),
    programName: name,
    totalWorkouts: weeks * workoutsPerWeek,
    isAdjustable,
    fullScreenDialog: true,
    fromDynamicLink: false,
    extra: { hasHeroTag: false, breadcrumbs, programWorkouts },
  });
}
