import type { AppState } from '#models/AppState.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { changeEach } from './lists.ts';

/**
 * Copies a change of a custom workout to all fields that store it. Custom workouts are in
 * `userWorkouts` and `dailyLift`, and also in `workouts` once the member has opened them.
 */
export function alignOwnWorkouts(state: AppState, changes: Partial<AppState>): Partial<AppState> {
  if (!changes.workouts && !changes.userWorkouts && !changes.dailyLift) return changes;
  const { workouts, userWorkouts = [], dailyLift } = { ...state, ...changes };
  const openedVersion = ({ id = '' }: Workout) => workouts?.get(id);
  const newestVersion = (own: Workout): Workout => {
    const opened = openedVersion(own);
    return opened && opened !== state.workouts?.get(own.id!) ? opened : own;
  };
  const listed = changeEach(userWorkouts, newestVersion);
  const lift = dailyLift && newestVersion(dailyLift);
  const own = lift ? [...listed, lift] : listed;
  const outdated = own.filter((workout) => (openedVersion(workout) ?? workout) !== workout);
  return {
    ...changes,
    ...(listed !== userWorkouts && { userWorkouts: listed }),
    ...(lift !== dailyLift && { dailyLift: lift }),
    ...(outdated.length > 0 && {
      workouts: new Map([
        ...workouts!,
        ...outdated.map((workout) => [workout.id!, workout] as const),
      ]),
    }),
  };
}
