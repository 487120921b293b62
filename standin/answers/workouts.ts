/*
 * Answers requests for workouts and for what is derived from them: recommendations, muscle
 * utilization, estimated volume and community statistics. Most handlers for a single workout are
 * wrapped in `about`, which looks up the id from the path with `findWorkout` and answers 404
 * before the handler runs. Nothing here stores data in the world itself; the results are worked
 * out for each request.
 */
import { endpoints } from '#api/endpoints.ts';
import { TileGroup } from '#models/catalogue/tile.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { now } from '#models/kernel/dateTime.ts';
import { CommunityStats } from '#models/social/communityStats.ts';
import { inBrief } from '../worlds/catalogue/workouts.ts';
import { perform } from '../worlds/members/training.ts';
import { randomFrom } from '../worlds/random.ts';
import type { World } from '../worlds/world.ts';
import { communityStats, didLately, showsAllFollowings } from './community.ts';
import { movementIdsOf, sayUtilization } from './muscles.ts';
import type { Call } from './row.ts';
import { answer, notFound, say, sayAll } from './row.ts';
import { tileGroup, workoutTile } from './tiles.ts';

/** Finds a workout in the catalog, and among custom and shared workouts. */
export function findWorkout(
  { catalogue, members, sharedWorkouts }: World,
  id: string,
): Workout | undefined {
  // The order decides which workout wins if an id occurs twice: the catalog first, then the
  // members' own workouts, then shared snapshots.
  const published = catalogue.workout(id);
  if (published) return published;
  for (const { customWorkouts, dailyLift } of members.values()) {
    // A member may have no daily lift, so the list can end in undefined, which `workout?.id`
    // skips.
    const own = [...customWorkouts, dailyLift].find((workout) => workout?.id === id);
    if (own) return own;
  }
  // Snapshots have ids of their own, such as "snapshot-abc", so a shared workout can be opened
  // before anybody imports it.
  const snapshots = Array.from(sharedWorkouts.values(), (record) => record.workoutSnapshot);
  return snapshots.find((snapshot) => snapshot?.id === id);
}

function listWorkouts({ world, query }: Call) {
  const ids = query.getAll('ids');
  const tag = query.get('tag');
  // Ids take precedence over the tag. They keep their order and duplicates, and unknown ones are
  // dropped: with "a", "x" and "b", where "x" doesn't exist, the answer holds "a" and "b". Without
  // ids and tag, the whole catalog is listed.
  const chosen =
    ids.length > 0
      ? ids.flatMap((id) => findWorkout(world, id) ?? [])
      : world.catalogue.workouts.filter(({ tags }) => tag === null || tags?.includes(tag));
  // Only the exact text "true" asks for full workouts. Everything else gets the brief form.
  const withSets = query.get('includeSets') === 'true';
  return sayAll(Workout, withSets ? chosen : chosen.map(inBrief));
}

/** Returns the volume in pounds that the member would lift. */
export const estimatedVolume = ({ world, owner }: Call, workout: Workout): number => {
  // Has the owner perform the workout on paper and takes the total. The strength is the owner's
  // and not the sender's, so the same workout gives different volumes for different members.
  const attempt = { userId: owner.userInfo.id, begin: now(), strength: owner.strength };
  return Math.round(perform(workout, attempt, world.catalogue).totalVolume!);
};

/** Creates a handler for endpoints of one workout. Returns a 404 if it doesn't exist. */
const about = (reply: (workout: Workout, call: Call) => ReturnType<typeof say>) => (call: Call) => {
  // Runs at each request and not when the table is built, so workouts that were created or
  // imported later are found too.
  const workout = findWorkout(call.world, call.params['workoutId']!);
  return workout ? reply(workout, call) : notFound;
};

export const workoutAnswers = [
  answer(endpoints.workoutsDetails, 'get', listWorkouts),
  answer(
    endpoints.workoutDetails,
    'get',
    about((workout) => say(Workout, workout)),
  ),
  answer(
    endpoints.workoutRecommendations,
    'get',
    about((workout, { world: { catalogue } }) => {
      // Leaves out the workout itself and those that belong to a program. A workout without a
      // target area matches others without one.
      const alike = catalogue.workouts.filter(
        ({ id, programId, targetArea }) =>
          id !== workout.id && programId === undefined && targetArea === workout.targetArea,
      );
      // The workout's id is the seed, so the same workout keeps its recommendations from one
      // request to the next as long as the catalog stays the same.
      const tiles = randomFrom(workout.id!)
        .some(alike, 6)
        .map((one) => workoutTile(catalogue, one));
      const group = tileGroup('recommendation', `like-${workout.id}`, 'You May Also Like', tiles);
      return sayAll(TileGroup, [group]);
    }),
  ),
  answer(
    endpoints.workoutMuscleUtilization,
    'get',
    about((workout, { world }) =>
      sayUtilization('workoutId', workout.id!, movementIdsOf(workout), world.catalogue),
    ),
  ),
  answer(
    endpoints.workoutEstimatedVolume,
    'get',
    about((workout, call) => ({ body: { volume: estimatedVolume(call, workout) } })),
  ),
  answer(endpoints.workoutDetailsCommunityStats, 'get', ({ world, owner, query }) => {
    // This id comes from the query and not from the path, so `about` can't be used, and an unknown
    // workout doesn't cause a 404.
    const id = query.get('workoutId') ?? '';
    const stats = communityStats(
      world,
      owner,
      id,
      didLately(({ workoutId }) => workoutId === id),
      showsAllFollowings(query),
    );
    // A workout that nobody has done lately gives an empty list instead of statistics full of
    // zeros.
    return sayAll(CommunityStats, stats.globalCount === 0 ? [] : [stats]);
  }),
];
