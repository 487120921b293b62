/*
 * Turns a program and a workout index into the parameters of the pager page, so that the page gets
 * the name and length of the program along with its id.
 */
import type { Program } from '#models/catalogue/program.ts';
import type { DetailsWorkoutsExtra } from '#models/navigation/extras.ts';
import { goTo } from '#navigation/navigator.ts';

/** Opens a program at the workout with this index. */
export function openProgramWorkoutPager(
  { id, name, weeks, workoutsPerWeek, isAdjustable = false }: Program,
  index: number,
  extra: DetailsWorkoutsExtra,
  fromWhere?: string,
): void {
  // A negative index, such as -1 from a failed search, becomes 0 and opens the first workout. The
  // total is calculated: 4 weeks of 3 workouts give 12.
  goTo('detailsWorkouts', {
    programId: id,
    index: Math.max(0, index),
    programName: name,
    fromWhere,
    totalWorkouts: weeks * workoutsPerWeek,
    isAdjustable,
    fullScreenDialog: true,
    fromDynamicLink: false,
    extra,
  });
}
