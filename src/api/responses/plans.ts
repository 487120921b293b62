import type { AppState } from '#models/AppState.ts';
import { ProgramWorkoutsData } from '#models/catalogue/program.ts';
import { ContentTile } from '#models/catalogue/tile.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import type { Json } from '#models/kernel/json.ts';
import { textAt } from '#models/kernel/json.ts';
import { change } from '#models/kernel/record.ts';
import { WorkoutSignUp } from '#models/schedule/live.ts';
import { hasId } from '#store/changes/lists.ts';
import { selectWorkout } from '#store/programAdjustments.ts';
import { addTile, changeTiles, selectScheduledDays } from '#store/schedule.ts';
import { pathParam } from './parts.ts';
import type { ResponseReducer } from './rows.ts';

// When the server has saved a scheduled workout, the schedule is updated here, without waiting for
// a reload, which may fail.

const isPlan =
  (signUpId: string) =>
  ({ workoutSignupId }: ContentTile): boolean =>
    workoutSignupId === signUpId;

/** True for a workout that the member's program has scheduled, not the member. */
export const isOfProgram = ({ workoutSignupId, programWorkoutsData }: ContentTile): boolean =>
  workoutSignupId === undefined && programWorkoutsData?.programEnrollmentId !== undefined;

/** Removes a scheduled workout. */
export const withoutPlan = (state: AppState, signUpId: string) =>
  changeTiles(state, (tile) => (isPlan(signUpId)(tile) ? undefined : tile));

/** Adds a scheduled workout to the day in the request, and removes it from other days. */
function putPlan(state: AppState, signUpId: string, tile: ContentTile, body?: Json) {
  const day = textAt(body, 'plannedDate')?.slice(0, 'yyyy-MM-dd'.length);
  return day === undefined ? {} : addTile(withoutPlan(state, signUpId), day, tile);
}

export const movedPlan: ResponseReducer = (state, { request }) => {
  const id = pathParam(request, 'workoutSignupId');
  const tile = selectScheduledDays(state)
    .flatMap(({ tiles }) => tiles)
    .find(isPlan(id));
  return tile ? putPlan(state, id, tile, request.body) : {};
};

/** Returns the fields of a tile that describe its workout. */
const tileFieldsOf = ({
  title,
  assetId,
  duration,
  level,
  targetArea,
  trainingTypeIds,
  coachId,
}: Workout) => ({ title, assetId, duration, level, targetArea, trainingTypeIds, coachId });

/** Updates the schedule when a custom workout was saved. */
export const withChangedWorkout = (state: AppState, workout: Workout) =>
  changeTiles(state, (tile) =>
    tile.workoutId === workout.id && !tile.completed ? change(tile, tileFieldsOf(workout)) : tile,
  );

/** Removes a deleted custom workout from the schedule. */
export const withoutPlansOf = (state: AppState, workoutId: string) =>
  changeTiles(state, (tile) =>
    tile.type === 'customWorkout' && tile.workoutId === workoutId && !tile.completed
      ? undefined
      : tile,
  );

/** Adds a workout that the member has scheduled. */
export const newPlan: ResponseReducer = (state, { request: { body }, response }) => {
  const { id, workoutId = '' } = WorkoutSignUp.read(response.body);
  const own = state.userWorkouts?.find(hasId(workoutId));
  const programWorkoutId = textAt(body, 'programWorkoutId');
  const workout = selectWorkout(state, { id: workoutId, programWorkoutId });
  if (!workout) return {};
  const programId = textAt(body, 'programId');
  const tile = ContentTile.make({
    type: programId ? 'programWorkout' : own ? 'customWorkout' : 'workout',
    workoutId,
    workoutSignupId: id,
    ...tileFieldsOf(workout),
    ...(programId && {
      programWorkoutsData: ProgramWorkoutsData.make({ programId, programWorkoutId }),
    }),
  });
  return putPlan(state, id, tile, body);
};
