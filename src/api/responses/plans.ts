import type { AppState } from '#models/AppState.ts';
import { ProgramWorkoutsData } from '#models/catalogue/program.ts';
import { ContentTile } from '#models/catalogue/tile.ts';
import type { Json } from '#models/kernel/json.ts';
import { textAt } from '#models/kernel/json.ts';
import { change } from '#models/kernel/record.ts';
import { Calendar, DailySchedule, dayOfSchedule } from '#models/schedule/calendar.ts';
import { WorkoutSignUp } from '#models/schedule/live.ts';
import { hasId, without } from '#store/changes/lists.ts';
import { selectWorkout } from '#store/programAdjustments.ts';
import { param } from './parts.ts';
import type { AnswerReducer } from './rows.ts';

// What the member plans is in their schedule once the server has it. Reading it again only confirms that, and
// may fail.

export const inOrder = (dailySchedules: readonly DailySchedule[]): Calendar =>
  Calendar.make({
    dailySchedules: dailySchedules.toSorted((one, other) =>
      dayOfSchedule(one) < dayOfSchedule(other) ? -1 : 1,
    ),
  });

const isPlan =
  (signUpId: string) =>
  ({ workoutSignupId }: ContentTile): boolean =>
    workoutSignupId === signUpId;

/** Takes a plan off the schedule, and off the home tab. */
export function withoutPlan({ calendar, homeCalendar }: AppState, signUpId: string) {
  const changeIn = (known: Calendar | undefined) =>
    known &&
    inOrder(
      known.dailySchedules.map((schedule) =>
        change(schedule, { tiles: without(schedule.tiles, isPlan(signUpId)) }),
      ),
    );
  return { calendar: changeIn(calendar), homeCalendar: changeIn(homeCalendar) };
}

/** Puts a plan on the day that the request names, and takes it off any other. */
function putPlan(state: AppState, signUpId: string, tile: ContentTile, body?: Json) {
  const { calendar, homeCalendar } = withoutPlan(state, signUpId);
  const day = textAt(body, 'plannedDate')?.slice(0, 'yyyy-MM-dd'.length);
  if (!calendar || day === undefined) return {};
  const isIt = (schedule: DailySchedule): boolean => dayOfSchedule(schedule) === day;
  const putIn = ({ dailySchedules }: Calendar): Calendar => {
    const known = dailySchedules.find(isIt) ?? DailySchedule.make({ dateString: day });
    const filled = change(known, { tiles: [...known.tiles, tile] });
    return inOrder([...without(dailySchedules, isIt), filled]);
  };
  const isAtHome = homeCalendar?.dailySchedules.some(isIt) === true;
  return {
    calendar: putIn(calendar),
    homeCalendar: isAtHome ? putIn(homeCalendar) : homeCalendar,
  };
}

export const movedPlan: AnswerReducer = (state, { request }) => {
  const id = param(request, 'workoutSignupId');
  const tiles = state.calendar?.dailySchedules.flatMap((schedule) => schedule.tiles);
  const tile = tiles?.find(isPlan(id));
  return tile ? putPlan(state, id, tile, request.body) : {};
};

/** A workout that the member has planned for a day. */
export const newPlan: AnswerReducer = (state, { request: { body }, response }) => {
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
    title: workout.title,
    assetId: workout.assetId,
    duration: workout.duration,
    level: workout.level,
    targetArea: workout.targetArea,
    trainingTypeIds: workout.trainingTypeIds,
    coachId: workout.coachId,
    ...(programId && {
      programWorkoutsData: ProgramWorkoutsData.make({ programId, programWorkoutId }),
    }),
  });
  return putPlan(state, id, tile, body);
};
