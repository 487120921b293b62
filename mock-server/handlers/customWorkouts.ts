/*
 * Lets members list, save, delete and generate their own workouts, and estimates durations and
 * suggests other movements for the builder. Generating only returns a workout and remembers its
 * parameters with the member; the workout joins the member's list once the app saves it. Both
 * steps are linked by the set of movements, because the saved workout gets another id. The daily
 * lift has its own field on the member, so saving, listing and deleting treat it apart from the
 * other workouts.
 */
import { randomUUID } from 'node:crypto';
import { endpoints } from '#api/endpoints.ts';
import { WorkoutGeneratorParams } from '#models/builder/generator.ts';
import { Movement } from '#models/catalogue/movement.ts';
import { WorkoutSet } from '#models/catalogue/movementSet.ts';
import type { TargetArea } from '#models/catalogue/traits.ts';
import { Level } from '#models/catalogue/traits.ts';
import { TargetWorkoutType, Workout } from '#models/catalogue/workout.ts';
import { list } from '#models/kernel/collections.ts';
import { now } from '#models/kernel/dateTime.ts';
import { isJsonObject } from '#models/kernel/json.ts';
import { composeCustomWorkout } from '../data/catalogue/customWorkouts.ts';
import { completeSets } from '../data/catalogue/sets.ts';
import { sumOf } from '../data/lists.ts';
import type { MockRequest, MockResponse } from './handler.ts';
import { handler, jsonResponse, noContent, notFound } from './handler.ts';
import { movementIdsOf } from './muscles.ts';
import { page } from './paging.ts';
import { estimatedVolume, findWorkout } from './workouts.ts';

const SECONDS_A_REP = 3;
const SECONDS_BETWEEN_SETS = 30;

/**
 * A set of 10 reps counts as 30 + 10 × 3 = 60 seconds, and a timed set of 45 seconds as 30 + 45 =
 * 75. A prescribed duration takes precedence over reps, and a set with neither counts as 10 reps.
 */
const durationOf = (sets: readonly WorkoutSet[]): number =>
  sumOf(
    sets,
    ({ prescribedDuration, prescribedReps = 10 }) =>
      SECONDS_BETWEEN_SETS + (prescribedDuration ?? prescribedReps * SECONDS_A_REP),
  );

/**
 * Key for the parameters of a generated workout. Saved workouts don't contain the parameters, but
 * they have the same movements.
 */
const keyOfWishes = (workout: Workout): string =>
  [...new Set(movementIdsOf(workout))].toSorted().join();

/** Saves a workout that the member has built, and adds the fields that the app doesn't send. */
function save({ db, member }: MockRequest, workout: Workout): MockResponse {
  // The stored workout with the same id, if this is an update. A new workout has just received a
  // random id, so nothing is found and the defaults below apply.
  const known = [...member.customWorkouts, member.dailyLift].find((one) => one?.id === workout.id);
  // Found only while the workout has exactly the generated set of movements. Changing their order
  // or repeating one keeps the key, but adding or removing one changes it.
  const wishes = member.generatorWishes.get(keyOfWishes(workout));
  const [firstMovementId = ''] = movementIdsOf(workout);
  // Values from the app come first, then those of the stored workout. For the target area, the
  // generator's parameters come in between. The first publishing time survives updates, while the
  // duration is calculated again from the sets each time.
  const saved: Workout = {
    ...workout,
    type: workout.type ?? known?.type ?? 'custom',
    targetArea:
      workout.targetArea ??
      (wishes && kinds[wishes.targetWorkoutType][1]) ??
      known?.targetArea ??
      'full',
    assetId:
      workout.assetId ?? known?.assetId ?? db.catalogue.movement(firstMovementId)?.imageAssetId,
    userId: member.userInfo.id,
    publishState: 'published',
    publishedAt: known?.publishedAt ?? now(),
    duration: durationOf(workout.sets ?? []),
    sets: completeSets(workout),
  };
  if (saved.type === 'dailyLift') member.dailyLift = saved;
  else {
    // Removes the previous state of this workout, so that an update doesn't list it twice. The
    // saved one moves to the front.
    const others = member.customWorkouts.filter(({ id }) => id !== saved.id);
    member.customWorkouts = [saved, ...others];
  }
  return jsonResponse(Workout, saved);
}

/** Title and target area by type. The title also determines the movements. */
const kinds: Readonly<Record<TargetWorkoutType, readonly [title: string, TargetArea]>> = {
  push: ['Push Workout', 'upper'],
  pull: ['Pull Workout', 'upper'],
  upper: ['Upper Body Workout', 'upper'],
  legs: ['Leg Workout', 'lower'],
  full: ['Full Body Workout', 'full'],
};

const USUAL_DURATION_SECONDS = 1_200;

/** Generates a new workout with the requested duration. */
function generate({ member, body }: MockRequest): MockResponse {
  // The defaults are in the written form that `read` expects, and come first so that fields of the
  // body replace them. If the body isn't an object, the spread adds nothing and the defaults
  // remain.
  const wishes = WorkoutGeneratorParams.read({
    targetDuration: USUAL_DURATION_SECONDS,
    targetWorkoutType: TargetWorkoutType.write('full'),
    level: Level.write('custom'),
    ...(isJsonObject(body) && body),
  });
  const [title, targetArea] = kinds[wishes.targetWorkoutType];
  const id = `generated-${randomUUID()}`;
  // The duration becomes whole minutes, at least 5: 1,200 seconds give 20, and 100 seconds give 2,
  // raised to 5.
  const about = {
    id,
    title,
    userId: member.userInfo.id,
    minutes: Math.max(5, Math.round(wishes.targetDuration / 60)),
    targetArea,
    level: wishes.level,
  };
  const workout = composeCustomWorkout(about, { createdSource: 'workoutGenerator' });
  // `save` and the route for generator parameters read this entry later. A later workout with the
  // same movements replaces it.
  member.generatorWishes.set(keyOfWishes(workout), wishes);
  return jsonResponse(Workout, workout);
}

const EASIER = 'Easier on the Joints';
const WITHOUT_ACCESSORY = 'Without the Accessory';

function suggestReplacements({ db: { catalogue }, query }: MockRequest): MockResponse {
  const replaced = catalogue.movement(query.get('replace') ?? '');
  if (!replaced) return notFound;
  // Movements are alike if their first muscle group is the same. The check for undefined keeps
  // movements without muscle groups from matching a replaced one that has none either.
  const alike = catalogue.movements.filter(
    ({ id, muscleGroups }) =>
      id !== replaced.id &&
      muscleGroups?.[0] !== undefined &&
      muscleGroups[0] === replaced.muscleGroups?.[0],
  );
  // Movements on the machine get the first reason. The others alternate by their position in the
  // list: an even index gets the second reason, an odd one gets both.
  const suggestions = alike.slice(0, 8).map((movement, index) => ({
    movement: Movement.write(movement),
    reasons: movement.onMachine
      ? [EASIER]
      : index % 2 === 0
        ? [WITHOUT_ACCESSORY]
        : [EASIER, WITHOUT_ACCESSORY],
  }));
  return { body: { reasons: [EASIER, WITHOUT_ACCESSORY], suggestions } };
}

export const customWorkoutHandlers = [
  handler(endpoints.userWorkouts, 'get', (request) => {
    const { dailyLift, customWorkouts } = request.member;
    const isDailyLiftAsked = request.query.get('types') === 'DailyLift';
    // `flat` turns a missing daily lift into an empty list, and an existing one into a list of
    // one.
    return page(request, Workout, isDailyLiftAsked ? [dailyLift ?? []].flat() : customWorkouts);
  }),
  handler(endpoints.userWorkouts, 'post', (request) =>
    save(request, { ...Workout.read(request.body), id: randomUUID() }),
  ),
  handler(endpoints.userWorkout, 'get', (request) => {
    const workout = findWorkout(request.db, request.params['id']!);
    if (!workout) return notFound;
    const isDailyLift = workout.type === 'dailyLift';
    return jsonResponse(
      Workout,
      isDailyLift ? { ...workout, estimatedVolume: estimatedVolume(request, workout) } : workout,
    );
  }),
  handler(endpoints.userWorkout, 'put', (request) =>
    save(request, { ...Workout.read(request.body), id: request.params['id'] }),
  ),
  handler(endpoints.userWorkout, 'delete', ({ member, params: { id } }) => {
    // An id that matches nothing changes nothing, and the response is the same.
    member.customWorkouts = member.customWorkouts.filter((workout) => workout.id !== id);
    if (member.dailyLift?.id === id) member.dailyLift = undefined;
    return noContent;
  }),
  handler(endpoints.durationEstimate, 'post', ({ body }) => ({
    body: { duration: durationOf(list(WorkoutSet).read(body)) },
  })),
  handler(endpoints.workoutBuilder, 'post', generate),
  handler(endpoints.workoutGeneratorParams, 'get', ({ db, member, params }) => {
    const workout = findWorkout(db, params['workoutId']!);
    if (!workout) return notFound;
    // Uses the parameters that the requesting member generated it with. Otherwise they are derived
    // from the workout: "lower" becomes "legs", and other areas become "full", even "upper".
    const wishes = member.generatorWishes.get(keyOfWishes(workout));
    if (wishes) return jsonResponse(WorkoutGeneratorParams, wishes);
    const targetWorkoutType = workout.targetArea === 'lower' ? 'legs' : 'full';
    const { duration: targetDuration = USUAL_DURATION_SECONDS, level = 'all' } = workout;
    return jsonResponse(
      WorkoutGeneratorParams,
      WorkoutGeneratorParams.make({ targetDuration, targetWorkoutType, level }),
    );
  }),
  handler(endpoints.movementReplacements, 'get', suggestReplacements),
];
