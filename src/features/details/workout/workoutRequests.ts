import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { isSuccess, readBody } from '#api/request/response.ts';
import { loadWorkoutSets } from '#features/programs/formRequests.ts';
import { restMovementId } from '#models/catalogue/movementValues.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { selectFromStore } from '#store/appStore.ts';
import { isFeatureFlagOn } from '#store/featureFlags.ts';
import { loadWorkoutCommunity } from '../parts/communityStats.ts';
import { findLiveSession } from './workoutView.ts';

const loadClasses = () => apiRequest(endpoints.studioLive, { cache: true });

/**
 * Loads the muscles that the movements of a custom workout train. They are needed to calculate its
 * calories.
 */
function loadMusclesOfMovements({ type, sets = [] }: Workout): void {
  const known = selectFromStore((state) => state.movementMuscleUtilizations);
  const needed = type === 'custom' ? sets.flatMap((set) => set.movementId ?? []) : [];
  for (const movementId of new Set(needed))
    if (movementId !== restMovementId && !known?.has(movementId))
      void apiRequest(endpoints.movementMuscleUtilization, { params: { movementId } });
}

/** Loads a workout, in the given variation if it belongs to a program. */
export async function loadWorkout(
  workoutId: string,
  liveWorkoutId: string | undefined,
  programWorkoutId: string | undefined,
) {
  const [workout, ...classes] = await Promise.all([
    loadWorkoutSets(workoutId, programWorkoutId),
    ...(liveWorkoutId === undefined ? [] : [loadClasses()]),
  ]);
  if (isSuccess(workout)) loadMusclesOfMovements(readBody(workout, Workout));
  return [workout, ...classes];
}

/** Loads the copy of a workout that a member has shared. */
export const loadSharedWorkout = (sharingRecordId: string) =>
  apiRequest(endpoints.customWorkoutSharingRecord, { params: { sharingRecordId } });

/** Loads the member's data and the parts of the catalogue that every workout page needs. */
const loadSurroundings = (userId: string) => [
  apiRequest(endpoints.completedWorkouts, { params: { userId }, cache: true }),
  apiRequest(endpoints.favorites, { params: { userId }, cache: true }),
  apiRequest(endpoints.movements, { cache: true }),
  apiRequest(endpoints.trainingEffectGoals, { cache: true }),
];

const loadMuscles = (workoutId: string, cache = false) =>
  apiRequest(endpoints.workoutMuscleUtilization, { params: { workoutId }, cache });

/** Loads the additional data of a shared workout. There are no statistics about other members. */
export const loadSharedWorkoutExtras = (userId: string, workoutId: string | undefined) =>
  Promise.all([
    ...loadSurroundings(userId),
    ...(workoutId === undefined ? [] : [loadMuscles(workoutId)]),
  ]);

/**
 * Loads the additional data of a workout. Use the cache in a pager, where the member returns to the
 * same workouts.
 */
export function loadWorkoutFacts(userId: string, workoutId: string, cache = false) {
  const requests = [
    ...loadSurroundings(userId),
    loadMuscles(workoutId, cache),
    apiRequest(endpoints.workoutRecommendations, { params: { workoutId }, cache }),
  ];
  const params = { userId, workoutId };
  if (isFeatureFlagOn('mobile_estimated_volume'))
    requests.push(apiRequest(endpoints.workoutEstimatedVolume, { params, cache }));
  return requests;
}

/** Loads the additional data of a workout, and the friends who have completed it. */
export async function loadWorkoutExtras(userId: string, workoutId: string, liveWorkoutId?: string) {
  const requests = loadWorkoutFacts(userId, workoutId);
  // A link can open a class that the app hasn't loaded yet.
  if (liveWorkoutId !== undefined) await loadClasses();
  const live = selectFromStore((state) => findLiveSession(state, { workoutId, liveWorkoutId }));
  requests.push(...loadWorkoutCommunity(userId, workoutId, live));
  if (live) {
    const query = { studioLiveSessionId: live.id };
    requests.push(apiRequest(endpoints.workoutSignups, { params: { userId }, query }));
  }
  return Promise.all(requests);
}
