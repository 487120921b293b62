/*
 * Turns responses about workouts into changes to the stored state. Each reducer gets the current
 * state and the exchange, and returns just the fields to replace; an empty object means no change.
 * The same workout can be stored in the map, among the custom workouts and as the daily lift, so
 * received data is first compared or merged with the copy that selectWorkout finds. The rows at
 * the end connect the endpoints with the reducers.
 */
import type { AppState } from '#models/AppState.ts';
import { TileGroup } from '#models/catalogue/tile.ts';
import { tileGroupIds } from '#models/catalogue/tileGroupIds.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { anyJson, integer, text } from '#models/kernel/codecs.ts';
import { list, map } from '#models/kernel/collections.ts';
import { CommunityStats } from '#models/social/communityStats.ts';
import { hasId, removeWhere, replaceOrPrepend } from '#store/changes/lists.ts';
import { deleteEntry, setEntryAsLatest, updateEntry } from '#store/changes/maps.ts';
import { selectWorkout } from '#store/programAdjustments.ts';
import { endpoints } from '../endpoints.ts';
import { fillMissingWorkoutFields, reuseIfEqual } from './knownWorkouts.ts';
import { mergePage } from './pages.ts';
import { pageHeader, pathParam, queryParam, requireValue } from './parts.ts';
import { withChangedWorkout, withoutPlansOf } from './plans.ts';
import type { Reader } from './readers.ts';
import { first, ifPresent, sparseList } from './readers.ts';
import type { ResponseReducer } from './rows.ts';
import { addUnder, on, putAll, putUnder } from './rows.ts';

/**
 * The id is optional in a workout, but maps and merged lists need it as their key.
 */
const workoutId = (workout: Workout): string => requireValue(workout.id, 'id');

/** Stores a workout. Each variation in a program has its own sets, so it has its own entry. */
const workoutDetails: ResponseReducer = (state, { request, response }) => {
  const received = Workout.read(response.body);
  const programWorkoutId = request.params?.['programWorkoutId'];
  const id = workoutId(received);
  // An unchanged workout keeps its stored object, so comparisons by identity see no change. With
  // programWorkoutId 'p' and id 'w', the workout is stored under 'p', and the entry 'w' stays as
  // it is.
  const workout = reuseIfEqual(received, selectWorkout(state, { id, programWorkoutId }));
  return { workouts: setEntryAsLatest(state.workouts, programWorkoutId ?? id, workout) };
};

/** Stores a list of workouts. Their missing fields are filled with the stored data. */
const workoutsDetails: ResponseReducer = (state, exchange) => {
  const received = sparseList(Workout)
    .read(exchange.response.body)
    .map((workout) => fillMissingWorkoutFields(workout, selectWorkout(state, { id: workout.id })));
  // Responses with this tag also define the list of first workouts, in the order received. For
  // other tags, false is spread, which adds no field.
  const isCalibration = queryParam(exchange, 'tag') === 'CALIBRATION_TILE';
  return {
    workouts: putAll(state.workouts, received, workoutId),
    ...(isCalibration && { firstWexalWorkoutIds: received.map(workoutId) }),
  };
};

/** Stores the number of members who have done a workout. An empty list removes it. */
const communityStats: ResponseReducer = (state, exchange) => {
  // New numbers are stored under the id in the response. An empty response names no workout, so
  // the entry to delete comes from the query.
  const stats = ifPresent(first(CommunityStats)).read(exchange.response.body);
  const { workoutsCommunityStats } = state;
  return {
    workoutsCommunityStats: stats
      ? setEntryAsLatest(workoutsCommunityStats, stats.contentId, stats)
      : deleteEntry(workoutsCommunityStats, queryParam(exchange, 'workoutId') ?? ''),
  };
};

/** Fills the missing fields of a custom workout with the stored data. Lists may lack the sets. */
const ownWorkout = (state: AppState, received: Workout): Workout =>
  fillMissingWorkoutFields(received, selectWorkout(state, received));

const dailyLift: ResponseReducer = (state, { response }) => {
  const received = ifPresent(first(Workout)).read(response.body);
  // Without a workout in the response, the stored daily lift stays.
  return received ? { dailyLift: ownWorkout(state, received) } : {};
};

const ownWorkouts: ResponseReducer = (state, exchange) => {
  // The total is read before the body is checked, because a response with a null body still
  // updates it. The stored list is kept in that case.
  const totalUserWorkouts = pageHeader(exchange, 'pg-total');
  const { body } = exchange.response;
  if (body === null) return { totalUserWorkouts };
  const own = list(Workout)
    .read(body)
    .map((workout) => ownWorkout(state, workout));
  return {
    totalUserWorkouts,
    userWorkouts: mergePage(exchange, own, state.userWorkouts, workoutId),
  };
};

const userWorkouts: ResponseReducer = (state, exchange) => {
  // The same endpoint also delivers the daily lift. This check must come first, or the daily lift
  // would be merged into the custom workouts and their total overwritten.
  if (queryParam(exchange, 'types') === 'DailyLift') return dailyLift(state, exchange);
  return exchange.request.method === 'get' ? ownWorkouts(state, exchange) : {};
};

/** Removes a custom workout that the member has deleted, possibly on another phone. */
export function withoutOwnWorkout(state: AppState, id: string): Partial<AppState> {
  const userWorkouts = removeWhere(state.userWorkouts, hasId(id));
  // Counts what was really removed from the loaded list. With a total of 7 and one match, 6
  // remain; if the id isn't in the list, the total stays 7, so repeating a deletion doesn't count
  // twice. An unknown total stays undefined.
  const count = (state.userWorkouts?.length ?? 0) - (userWorkouts?.length ?? 0);
  const { totalUserWorkouts } = state;
  return {
    ...withoutPlansOf(state, id),
    userWorkouts,
    totalUserWorkouts: totalUserWorkouts && Math.max(totalUserWorkouts - count, 0),
    overflowTiles: updateEntry(state.overflowTiles, tileGroupIds.ownWorkouts, (tiles) =>
      removeWhere(tiles, (tile) => tile.workoutId === id),
    ),
  };
}

const savedWorkout: ResponseReducer = (state, { request, response }) => {
  const workout = Workout.read(response.body);
  // An archived workout is handled like a deleted one, so saving it can't put it back into the
  // list.
  if (workout.publishState === 'archived') return withoutOwnWorkout(state, workoutId(workout));
  const schedule = withChangedWorkout(state, workout);
  if (workout.type !== 'dailyLift')
    return {
      ...schedule,
      userWorkouts: replaceOrPrepend(state.userWorkouts, hasId(workoutId(workout)), workout),
    };
  // The daily lift is replaced by a PUT request alone. Other methods drop the schedule changes
  // too.
  return request.method === 'put' ? { ...schedule, dailyLift: workout } : {};
};

/**
 * The id comes from the path, because the response to a deletion needn't contain the workout.
 */
const deletedWorkout: ResponseReducer = (state, { request }) =>
  withoutOwnWorkout(state, pathParam(request, 'id'));

/**
 * Reads the estimated volume in pounds. A stored estimate isn't replaced, so that the shown number
 * doesn't change.
 */
const estimatedVolume: Reader<number | undefined> = {
  read(json) {
    // The other fields may have any type, as they aren't read further. A missing or null volume
    // gives undefined, while 0 is a value and goes to the integer reader.
    const volume = map(text, anyJson()).read(json).get('volume');
    return volume === undefined || volume === null ? undefined : integer.read(volume);
  },
};

/**
 * Deletion has its own row for userWorkout, because savedWorkout reads a workout from the body.
 * Details of a workout and of a program's workout share one reducer, which picks the key by the
 * path parameters.
 */
export const workoutRows = [
  on(endpoints.workoutDetails, workoutDetails),
  on(endpoints.programWorkoutAsWorkout, workoutDetails),
  on(endpoints.workoutsDetails, workoutsDetails),
  on(endpoints.workoutBuilder, putUnder('workouts', workoutId, Workout)),
  on(endpoints.userWorkouts, userWorkouts),
  on(endpoints.userWorkout, deletedWorkout, 'delete'),
  on(endpoints.userWorkout, savedWorkout),
  on(endpoints.workoutDetailsCommunityStats, communityStats),
  on(
    endpoints.workoutRecommendations,
    putUnder('workoutsRecommendations', 'workoutId', first(TileGroup)),
  ),
  on(
    endpoints.workoutEstimatedVolume,
    addUnder('workoutsEstimatedVolumes', 'workoutId', ifPresent(estimatedVolume)),
  ),
  on(
    endpoints.programEstimatedVolume,
    addUnder('programsEstimatedVolumes', 'programId', ifPresent(estimatedVolume)),
  ),
];
