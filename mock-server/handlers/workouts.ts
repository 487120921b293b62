/*
 * Answers the workout endpoints: a list, and details, similar workouts, muscle utilization,
 * estimated volume and community statistics for one workout. Handlers with a workout ID in the
 * path are wrapped in `about`, which looks the workout up with `findWorkout` and passes it on, so
 * their replies can rely on it. The community statistics take the ID from the query instead, and
 * don't check that the workout exists.
 */
import { endpoints } from '#api/endpoints.ts';
import { TileGroup } from '#models/catalogue/tile.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { now } from '#models/kernel/dateTime.ts';
import { CommunityStats } from '#models/social/communityStats.ts';
import { inBrief } from '../data/catalogue/workouts.ts';
import type { MockDatabase } from '../data/database.ts';
import { perform } from '../data/members/training.ts';
import { randomFrom } from '../data/random.ts';
import { communityStats, didRecently, showsAllFollowings } from './community.ts';
import type { MockRequest } from './handler.ts';
import { handler, jsonListResponse, jsonResponse, notFound } from './handler.ts';
import { movementIdsOf, utilizationResponse } from './muscles.ts';
import { tileGroup, workoutTile } from './tiles.ts';

/** Finds a workout in the catalogue, and among custom and shared workouts. */
export function findWorkout(
  { catalogue, members, sharedWorkouts }: MockDatabase,
  id: string,
): Workout | undefined {
  const published = catalogue.workout(id);
  if (published) return published;
  // The search ends at the first match, so a published workout takes precedence over a member's
  // own one with the same ID. A member's `dailyLift` can be undefined, hence the `?.` below.
  for (const { customWorkouts, dailyLift } of members.values()) {
    const own = [...customWorkouts, dailyLift].find((workout) => workout?.id === id);
    if (own) return own;
  }
  // Shared workouts come last. A record may lack a snapshot, which the search skips.
  const snapshots = Array.from(sharedWorkouts.values(), (record) => record.workoutSnapshot);
  return snapshots.find((snapshot) => snapshot?.id === id);
}

function listWorkouts({ db, query }: MockRequest) {
  const ids = query.getAll('ids');
  const tag = query.get('tag');
  // If there are IDs, the tag is ignored. The result then keeps the order and duplicates of the
  // IDs, and drops unknown ones, because `flatMap` flattens the empty array to nothing.
  const chosen =
    ids.length > 0
      ? ids.flatMap((id) => findWorkout(db, id) ?? [])
      : db.catalogue.workouts.filter(({ tags }) => tag === null || tags?.includes(tag));
  const withSets = query.get('includeSets') === 'true';
  return jsonListResponse(Workout, withSets ? chosen : chosen.map(inBrief));
}

/** Returns the volume in pounds that the member would lift. */
export const estimatedVolume = ({ db, owner }: MockRequest, workout: Workout): number => {
  // The estimate comes from a simulated attempt that starts now, with the owner's strength, so the
  // same workout can give different volumes for different members.
  const attempt = { userId: owner.userInfo.id, begin: now(), strength: owner.strength };
  return Math.round(perform(workout, attempt, db.catalogue).totalVolume!);
};

/** Creates a handler for endpoints of one workout. Returns a 404 if it doesn't exist. */
const about =
  (reply: (workout: Workout, request: MockRequest) => ReturnType<typeof jsonResponse>) =>
  (request: MockRequest) => {
    const workout = findWorkout(request.db, request.params['workoutId']!);
    return workout ? reply(workout, request) : notFound;
  };

export const workoutHandlers = [
  handler(endpoints.workoutsDetails, 'get', listWorkouts),
  handler(
    endpoints.workoutDetails,
    'get',
    about((workout) => jsonResponse(Workout, workout)),
  ),
  handler(
    endpoints.workoutRecommendations,
    'get',
    about((workout, { db: { catalogue } }) => {
      // Workouts that belong to a program are left out. If the workout has no target area, the
      // others without one count as alike.
      const alike = catalogue.workouts.filter(
        ({ id, programId, targetArea }) =>
          id !== workout.id && programId === undefined && targetArea === workout.targetArea,
      );
      const tiles = randomFrom(workout.id!)
        .some(alike, 6)
        .map((one) => workoutTile(catalogue, one));
      const group = tileGroup('recommendation', `like-${workout.id}`, 'You May Also Like', tiles);
      return jsonListResponse(TileGroup, [group]);
    }),
  ),
  handler(
    endpoints.workoutMuscleUtilization,
    'get',
    about((workout, { db }) =>
      utilizationResponse('workoutId', workout.id!, movementIdsOf(workout), db.catalogue),
    ),
  ),
  handler(
    endpoints.workoutEstimatedVolume,
    'get',
    about((workout, request) => ({ body: { volume: estimatedVolume(request, workout) } })),
  ),
  handler(endpoints.workoutDetailsCommunityStats, 'get', ({ db, owner, query }) => {
    const id = query.get('workoutId') ?? '';
    const stats = communityStats(
      db,
      owner,
      id,
      didRecently(({ workoutId }) => workoutId === id),
      showsAllFollowings(query),
    );
    // The reply is a list in either case: empty if nobody has done the workout, otherwise with one
    // entry.
    return jsonListResponse(CommunityStats, stats.globalCount === 0 ? [] : [stats]);
  }),
];
